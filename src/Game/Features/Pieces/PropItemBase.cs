using Engine.Animation;
using Engine.Graphics;
using Engine.Input;
using Game.Profile;

namespace Game.Features.Pieces;

/// <summary>
/// An event's game cards in the player's profile: grey while the event can't be played, else a way into it.
/// </summary>
public class PropItemBase : PointerEventComponent
{
    public const string PersonalDialogClose = "PersonalDialogClose";

    ActivityItem activityItem = new();
    Action? IsNotReadyCallback;

    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    public virtual IndieGameBase? GetGameManagerInstance() => LiveEvents.Find(feature);
    public virtual bool IsGameReady() => GetGameManagerInstance()?.IsGameReady() == true;
    public virtual void OpenActivityDialog() => GetGameManagerInstance()?.OpenIndieGameMainPanelDialog();

    /// <summary>What is ready goes to the front of the list, with the cell that it lies in.</summary>
    public void Init(ActivityItem item)
    {
        activityItem = item;
        RefreshUI();
        SetOnClickCallBack(OnTap);
        if (Node.Parent is { Parent: { } list } cell) cell.SiblingIndex = IsGameReady() ? 0 : list.Children.Count - 1;
    }

    public void SetCallback(Action? notReady) => IsNotReadyCallback = notReady;

    public void RefreshUI()
    {
        MonoFun.FindTextAndSetText(Node, "Text", activityItem.Name);
        MonoFun.FindTextAndSetText(Node, "RedPoint/Text", $"{(int)MathF.Floor(activityItem.Count)}");
        MonoFun.FindImageAndSetTexture(Node, "Icon",
            TypeUtil.LoadAwardIconByName(activityItem.PropName) ?? TypeUtil.VipLevelIconByName(activityItem.PropName)
            ?? TypeUtil.LoadAwardIconByName(GetGameManagerInstance()?.GetIndieGameNormalCard_Key()));
        var tint = IsGameReady() ? Colour.White : new Colour(0x808080u);
        foreach (var graphic in Node.GetAllBelow<Graphic>()) graphic.Colour = tint;
    }

    public override void OnPress(Touch touch) => Node.ScaleTo(new(1.1f), 0.1f);
    public override void OnRelease(Touch touch) => Node.ScaleTo(new(1), 0.1f);

    void OnTap()
    {
        if (!IsGameReady())
        {
            IsNotReadyCallback?.Invoke();
            return;
        }
        OpenActivityDialog();
        Stage.Bus.Send(PersonalDialogClose);
    }
}
