using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Covers and uncovers the shared jackpots when the clip of a changed bet says so.</summary>
public class CommonJkptBetAniEvent : Component
{
    public Node? GrandMaskObj, MajorMaskObj;

    EJackpotChangeBet mEJackpotChangeBet;

    protected override void Created() =>
        Listen<EJackpotChangeBet>(SlotControllerConstants.ShowComJkptBtChgePnlMsg,
            change => mEJackpotChangeBet = change);

    public void OpenJackpotMajorEvent() => Cover(EJackpotChangeBet.up_major, grand: true, major: false);
    public void CloseJackpotMajorEvent() => Cover(EJackpotChangeBet.down_major, grand: true, major: true);
    public void OpenJackpotGrandEvent() => Cover(EJackpotChangeBet.up_grand, grand: false, major: false);
    public void CloseJackpotGrandEvent() => Cover(EJackpotChangeBet.down_grand, grand: true, major: false);

    // Always both: a quick change of the bet cuts the clip before it short.
    void Cover(EJackpotChangeBet after, bool grand, bool major)
    {
        if (after != mEJackpotChangeBet) return;
        MonoFun.SetSceneObject_Active(GrandMaskObj, grand);
        MonoFun.SetSceneObject_Active(MajorMaskObj, major);
    }
}
