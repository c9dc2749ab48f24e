/*
 * Shows the shared jackpot pools and compares the bet with the minimum bets of the levels.
 * OnSceneInitMsg must run first: it sets the banner, the covers and preLevel and collects the
 * prize texts. After that, refreshes only update the pools, while a bet change also looks for a
 * new level, plays its clip and sends the change to the tip and to the component that moves the
 * covers.
 */
using Engine.Animation;
using Engine.Controls;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>The dearest shared jackpot that a bet reaches.</summary>
public enum EJackpotLevel { EJackpotLevel_Minor = 0, EJackpotLevel_Major = 1, EJackpotLevel_Grant = 2 }

/// <summary>
/// An "up" value names the level that was reached, a "down" value the level that was lost.
/// </summary>
public enum EJackpotChangeBet { EJackpotChangeBet_default = 0, up_major = 1, up_grand = 2, down_grand = 3,
    down_major = 4 }

/// <summary>
/// The banner of the jackpots that all players share. It covers those that the bet doesn't reach, and can be put away.
/// </summary>
public class CommonJackpotPanel : Component
{
    public const string left_key = "left", right_key = "right", CommonJkptMoveAni_Key = "CommonJkptMoveAni";
    const int Pools = 3;

    public Node? GrandMaskObj, MajorMaskObj;

    [Child("AnimationPanel")] Animator? moveAnimator = null;
    [Child("AnimationPanel/PrizePanel/EffectPanel/BetPanel")] Animator? betAnimator = null;

    readonly List<IncreaseText> prizeTextList = [];
    /// <summary>
    /// The level of the last check, against which a new bet counts as a rise or a fall.
    /// </summary>
    EJackpotLevel preLevel;

    /// <summary>Those of the open machine, the grand one first.</summary>
    internal static List<JackpotLevelData> Levels =>
        JackpotData.Instance.GetCurrentJackpotRoom()?.jackpotLevelDataList ?? [];

    protected override void Created()
    {
        Listen("OnSceneInit", OnSceneInitMsg);
        Listen(JackpotData.JackpotRefresh, OnJackpotRefresh);
        Listen(SlotControllerConstants.OnBetChange, OnBetChangedMsg);
        RaiseBetOnTap(GrandMaskObj, 0);
        RaiseBetOnTap(MajorMaskObj, 1);
    }

    // As on a machine's own jackpots. What isn't covered takes no taps.
    static void RaiseBetOnTap(Node? cover, int level)
    {
        // The minimum bet is looked up at the tap, not here, so it belongs to the machine open at
        // that moment. A level that doesn't exist gives 0.
        if (cover == null) return;
        PointerRelay.Of(cover).Clicked.Add(_ =>
            SlotController.Current?.RaiseBet(Levels.ElementAtOrDefault(level)?.MinBet ?? 0));
    }

    /// <summary>
    /// Relies on the grand level coming first. With minimum bets of 1000 and 500, a bet of 700
    /// fails the first test and passes the second, which gives Major; a bet of 300 gives Minor, as
    /// does a machine without levels.
    /// </summary>
    public static EJackpotLevel UpdateJackpotLevel()
    {
        var (levels, bet) = (Levels, UserProfile.Instance.currentBetNumber);
        if (levels.Count > 0 && bet >= levels[0].MinBet) return EJackpotLevel.EJackpotLevel_Grant;
        return levels.Count > 1 && bet >= levels[1].MinBet
            ? EJackpotLevel.EJackpotLevel_Major : EJackpotLevel.EJackpotLevel_Minor;
    }

    public void OnSceneInitMsg()
    {
        // By the configuration: the first pools may still be on their way.
        if (Levels is not [{ backend: true }, ..] levels)
        {
            MonoFun.PlayAnimation(moveAnimator, "disable");
            return;
        }
        MonoFun.PlayAnimation(moveAnimator, SharedPrefs.GetString(CommonJkptMoveAni_Key) == "out" ? "out" : "in");
        MonoFun.FindButtonAndSetOnClick(Node, "AnimationPanel/BtnUp", () => Slide("out"));
        MonoFun.FindButtonAndSetOnClick(Node, "AnimationPanel/BtnDown", () => Slide("in"));
        preLevel = UpdateJackpotLevel();
        // Minor covers both pools, Major only the grand one, Grant neither.
        MonoFun.SetSceneObject_Active(GrandMaskObj, preLevel < EJackpotLevel.EJackpotLevel_Grant);
        MonoFun.SetSceneObject_Active(MajorMaskObj, preLevel < EJackpotLevel.EJackpotLevel_Major);
        for (var i = 0; i < Pools; i++)
        {
            // Plates are numbered from 1 but levels from 0. The first missing plate ends the
            // search, and plates beyond the last level are hidden.
            if (Node.Find($"AnimationPanel/PrizePanel/ContentPanel/PrizeText_{i + 1}") is not { } plate) break;
            plate.ActiveSelf = i < levels.Count;
            if (i < levels.Count && plate.GetBelow<IncreaseText>() is { } text) prizeTextList.Add(text);
        }
        ShowPools(anew: true);
    }

    public void OnJackpotRefresh() => ShowPools(anew: false);

    public void OnBetChangedMsg()
    {
        // Still empty if the scene has no shared jackpots or hasn't been set up, and then preLevel
        // means nothing yet.
        if (prizeTextList.Count == 0) return;
        ShowPools(anew: true);
        var level = UpdateJackpotLevel();
        if (level == preLevel) return;
        var rose = level > preLevel;
        preLevel = level;
        MonoFun.PlayAnimation(betAnimator, rose ? right_key : left_key);
        // Only the level arrived at is told, not a step in between: from Grant to Major sends
        // down_grand, from Grant straight to Minor sends down_major. The covers aren't moved here;
        // CommonJkptBetAniEvent does that when the clip calls it, and only if the clip matches the
        // change sent last.
        Stage.Bus.Send(SlotControllerConstants.ShowComJkptBtChgePnlMsg, level switch
        {
            EJackpotLevel.EJackpotLevel_Grant => EJackpotChangeBet.up_grand,
            EJackpotLevel.EJackpotLevel_Major => rose ? EJackpotChangeBet.up_major : EJackpotChangeBet.down_grand,
            _ => EJackpotChangeBet.down_major,
        });
    }

    /// <summary>
    /// The trigger is stored so that the next scene opens the same way. OnSceneInitMsg treats a
    /// value other than "out" as "in".
    /// </summary>
    void Slide(string trigger)
    {
        MonoFun.PlayAnimation(moveAnimator, trigger);
        SharedPrefs.SetString(CommonJkptMoveAni_Key, trigger);
    }

    void ShowPools(bool anew)
    {
        if (JackpotData.Instance.GetCurrentJackpotRoom() is not { } room) return;
        var bet = UserProfile.Instance.currentBetNumber;
        for (var i = 0; i < prizeTextList.Count; i++)
        {
            var pool = room.GetServerPoolCoins(bet, i);
            // A negative pool means that the server's number can't be used, so the room's mapped
            // value for this bet stands in for it.
            if (pool < 0) pool = JackpotRoom.Mapped(i, bet);
            prizeTextList[i].ShowPool(pool, anew ? PoolCount.Anew : PoolCount.Grown, anew);
        }
    }
}
