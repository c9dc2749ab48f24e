/*
 * Shows one level of the track in the state that the manager gives for its order. Messages reach
 * all levels alike, so PlayAt compares orders and lets only the one concerned play.
 */
namespace Events.PickAdventure;

/// <summary>A level on the track; the present one has a button that leads into it.</summary>
public class SecPickGameLevelUI : PlayAnimatorMono
{
    public const string PlaySecPickGameLevelUIDoing_DoneAniMsg = "PlaySecPickGameLevelUIDoing_DoneAniMsg";
    public const string PlaySecPickGameLevelUILock_DoingAniMsg = "PlaySecPickGameLevelUILock_DoingAniMsg";

    public int myOrder;

    /// <summary>The respins for which this level leaves scarabs.</summary>
    public SecPickGameLevelRespinUI? mSecPickGameLevelRespinUI;

    protected static SecPickGameManager Manager => SecPickGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(SecPickMsg.LevelOver, () => PlayAt(myOrder, "win"));
        Listen(SecPickMsg.SwitchRound, RefreshUI);
        // The manager must have moved on before this is sent: with the present level at 4, level 3
        // answers here, and level 4 answers the lock message below.
        Listen(PlaySecPickGameLevelUIDoing_DoneAniMsg,
            () => PlayAt(myOrder + 1, Manager.GetGameLevelSwitchAniTriggerByOrder(myOrder)));
        Listen(PlaySecPickGameLevelUILock_DoingAniMsg,
            () => PlayAt(myOrder, Manager.GetGameLevelSwitchAniTriggerByOrder(myOrder)));
        Node.OnTap("DoingPanel/BtnAccept", () =>
        {
            // Compared at the tap, as the present level changes while the track stays open.
            if (myOrder == Manager.mNowLevel) Enter();
        });
        Node.Write("LockPanel/Tip/Animation/Text", $"Finish level {myOrder - 1} first");
        RefreshUI();
    }

    public virtual void RefreshUI() => PlayAnimation(Manager.GetGameLevelAniTriggerByOrder(myOrder));

    protected virtual void Enter()
    {
        PlayAnimation("doing");
        Manager.OpenIndieGameLevelDialog(myOrder);
    }

    void PlayAt(int level, string trigger)
    {
        if (level == Manager.mNowLevel) PlayAnimation(trigger);
    }
}
