/*
 * Reads, sets and tweens the offsets, size, position, scale and rotation of nodes. The setters go
 * through With, which hands back the node it was given, and the tweens go through Move, except the
 * one for rotation, which leaves the work to the node. For a node that is null or destroyed,
 * setters change nothing, getters give 0, and tweens give null without ever calling their end
 * action.
 */
using System.Numerics;
using Engine.Animation;

namespace Game.UI;

public static partial class MonoFun
{
    /// <summary>
    /// Replaces one part of the offset and keeps the other: (-10, -20) with v = 5 becomes (-10, 5).
    /// The number is written as it is, with no change of sign for an inset.
    /// </summary>
    public static Node? SetRectTransformTop(Node? rect, float v) =>
        With(rect, r => r.OffsetMax = r.OffsetMax with { Y = v });
    public static Node? SetRectTransformRight(Node? rect, float v) =>
        With(rect, r => r.OffsetMax = r.OffsetMax with { X = v });
    /// <summary>
    /// Left and bottom are the X and Y of OffsetMin, as right and top are those of OffsetMax.
    /// </summary>
    public static Node? SetRectTransformLeft(Node? rect, float v) =>
        With(rect, r => r.OffsetMin = r.OffsetMin with { X = v });
    public static Node? SetRectTransformBottom(Node? rect, float v) =>
        With(rect, r => r.OffsetMin = r.OffsetMin with { Y = v });
    /// <summary>
    /// Writes SizeDelta.X, the same number that GetRectTransformWidth reads.
    /// </summary>
    public static Node? SetRectTransformWidth(Node? rect, float v) =>
        With(rect, r => r.SizeDelta = r.SizeDelta with { X = v });
    public static Node? SetRectTransformHeight(Node? rect, float v) =>
        With(rect, r => r.SizeDelta = r.SizeDelta with { Y = v });
    public static Node? SetRectTransformPos(Node? rect, Vector2 position) =>
        With(rect, r => r.AnchoredPosition = position);
    public static Node? SetRectTransformPosX(Node? rect, float v) =>
        With(rect, r => r.AnchoredPosition = r.AnchoredPosition with { X = v });
    public static Node? SetRectTransformPosY(Node? rect, float v) =>
        With(rect, r => r.AnchoredPosition = r.AnchoredPosition with { Y = v });
    /// <summary>
    /// Adds to the position instead of replacing it, so repeated calls add up: from 10, two calls
    /// with 5 lead to 20.
    /// </summary>
    public static Node? AddRectTransformPosY(Node? rect, float v) =>
        With(rect, r => r.AnchoredPosition += new Vector2(0, v));
    /// <summary>
    /// A result of 0 can mean a missing node as well as a real 0; the same holds for the three
    /// getters below.
    /// </summary>
    public static float GetRectTransformWidth(Node? rect) => rect.Living()?.SizeDelta.X ?? 0;
    public static float GetRectTransformHeight(Node? rect) => rect.Living()?.SizeDelta.Y ?? 0;
    public static float GetRectTransformPosX(Node? rect) => rect.Living()?.AnchoredPosition.X ?? 0;
    public static float GetRectTransformPosY(Node? rect) => rect.Living()?.AnchoredPosition.Y ?? 0;

    // The tweens below hold the other parts of the value where they stood at the start, whatever moves them meanwhile.

    public static Motion? TweenRectTransformTop(Node? rect, float to, float seconds, Action? end = null) =>
        Move(rect, r => r.OffsetMax, (r, v) => r.OffsetMax = v, v => v with { Y = to }, seconds, end);

    public static Motion? TweenRectTransformBottom(Node? rect, float to, float seconds, Action? end = null) =>
        Move(rect, r => r.OffsetMin, (r, v) => r.OffsetMin = v, v => v with { Y = to }, seconds, end);

    /// <summary>
    /// Names no curve, so it gets Move's default, EaseOutQuad, like the other tweens here that pass
    /// none.
    /// </summary>
    public static Motion? TweenRectTransformWidth(Node? rect, float to, float seconds, Action? end = null) =>
        Move(rect, r => r.SizeDelta, (r, v) => r.SizeDelta = v, v => v with { X = to }, seconds, end);

    /// <param name="step">Gets the height after each step.</param>
    public static Motion? TweenRectTransformHeight(Node? rect, float to, float seconds, Action? end = null,
        Action<float>? step = null) =>
        Move(rect, r => r.SizeDelta, (r, v) =>
        {
            // The size is set before the callback runs, so a step that reads the node finds the
            // new height.
            r.SizeDelta = v;
            step?.Invoke(v.Y);
        }, v => v with { Y = to }, seconds, end);

    public static Motion? TweenRectTransformPosX(Node? rect, float to, float seconds, Action? end = null) =>
        TweenRectTransformPosX(rect, to, seconds, ActionCurve.EaseOutQuad, end);

    /// <summary>
    /// The curve is required here, so a call that names none goes to the shorter overload and its
    /// EaseOutQuad.
    /// </summary>
    public static Motion? TweenRectTransformPosX(Node? rect, float to, float seconds, ActionCurve ease,
        Action? end = null) =>
        Move(rect, r => r.AnchoredPosition, (r, v) => r.AnchoredPosition = v, v => v with { X = to }, seconds, end,
            ease);

    /// <summary>Moves evenly, unlike its sibling for x.</summary>
    public static Motion? TweenRectTransformPosY(Node? rect, float to, float seconds, Action? end = null) =>
        TweenRectTransformPosY(rect, to, seconds, ActionCurve.Linear, end);

    /// <summary>
    /// Each step writes the whole vector, with x as it was at the start. To move along both axes at
    /// once, use one tween with a Vector2 target rather than this one beside its sibling for x.
    /// </summary>
    public static Motion? TweenRectTransformPosY(Node? rect, float to, float seconds, ActionCurve ease,
        Action? end = null) =>
        Move(rect, r => r.AnchoredPosition, (r, v) => r.AnchoredPosition = v, v => v with { Y = to }, seconds, end,
            ease);

    /// <summary>
    /// Works on LocalPosition, whereas TweenRectTransformPosX works on AnchoredPosition, so the
    /// target must be given in the matching terms.
    /// </summary>
    public static Motion? Tween_Transform_PosX(Node? rect, float to, float seconds, Action? end = null) =>
        Move(rect, r => r.LocalPosition, (r, v) => r.LocalPosition = v, v => v with { X = to }, seconds, end);

    public static Motion? Tween_Transform_PosY(Node? rect, float to, float seconds, Action? end = null) =>
        Move(rect, r => r.LocalPosition, (r, v) => r.LocalPosition = v, v => v with { Y = to }, seconds, end);

    /// <summary>
    /// Ignores the start value when choosing the target, so both axes move. It slows towards the
    /// end; TweenRectTransformLocalPosition runs the same way evenly.
    /// </summary>
    public static Motion? Tween_Transform_Pos(Node? rect, Vector2 to, float seconds, Action? end = null) =>
        Move(rect, r => r.LocalPosition, (r, v) => r.LocalPosition = v, _ => to, seconds, end);

    public static Motion? TweenRectTransformLocalPosition(Node? rect, Vector2 to, float seconds, Action? end = null) =>
        Move(rect, r => r.LocalPosition, (r, v) => r.LocalPosition = v, _ => to, seconds, end, ActionCurve.Linear);

    /// <summary>
    /// The target is a WorldPosition, not a place relative to the parent.
    /// </summary>
    public static Motion? TweenRectTransformPosition(Node? rect, Vector2 to, float seconds,
        ActionCurve ease = ActionCurve.Linear, Action? end = null) =>
        Move(rect, r => r.WorldPosition, (r, v) => r.WorldPosition = v, _ => to, seconds, end, ease);

    public static Motion? TweenRectTransformLocalScale(Node? rect, Vector2 to, float seconds,
        ActionCurve ease = ActionCurve.Linear, Action? end = null) =>
        Move(rect, r => r.Scale, (r, v) => r.Scale = v, _ => to, seconds, end, ease);

    /// <summary>Turns as the plain numbers say, also several times round.</summary>
    public static Motion? TweenRectTransformlocalEulerAngles(Node? rect, float to, float seconds,
        ActionCurve ease = ActionCurve.Linear, Action? end = null) =>
        rect.Exists() ? rect.TurnTo(to, seconds, ease, end: end) : null;

    /// <summary>
    /// The shared core: get reads the start, target derives the end from it, and set writes each
    /// value between. For an anchored position of (10, 20) and a tween of x to 100, the motion runs
    /// from (10, 20) to (100, 20), so y is written as 20 at each step.
    /// </summary>
    static Motion? Move(Node? rect, Func<Node, Vector2> get, Action<Node, Vector2> set, Func<Vector2, Vector2> target,
        float seconds,
        Action? end, ActionCurve ease = ActionCurve.EaseOutQuad)
    {
        if (!rect.Exists()) return null;
        // Read once, when the tween is created: a change made to the node before the call counts,
        // a later one doesn't alter the path.
        var from = get(rect);
        return Tween.Run(from, target(from), seconds, v => set(rect, v), ease, end: end, owner: rect);
    }

    /// <summary>
    /// Gives back its argument even when nothing was set, so a result that isn't null doesn't prove
    /// that the node still exists.
    /// </summary>
    static Node? With(Node? rect, Action<Node> set)
    {
        if (rect.Exists()) set(rect);
        return rect;
    }
}
