using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// Events that the player has entered the machine for show their own screen before he leaves it. Each is asked in order;
/// one that answers true has opened its screen, whose way back then runs what it was given.
/// </summary>
public static class LeavingMachine
{
    static readonly List<(int Place, Func<Action, bool> Asked)> Events = [];

    public static void Add(int place, Func<Action, bool> asked)
    {
        lock (Events)
        {
            Events.Add((place, asked));
            Events.Sort(static (a, b) => a.Place.CompareTo(b.Place));
        }
    }

    internal static bool Taken(Action leave)
    {
        lock (Events) return Events.Exists(e => e.Asked(leave));
    }
}

/// <summary>The way back to the lobby, between spins.</summary>
public class HomeButton : Component
{
    Button? button;

    protected override void Created()
    {
        button = MonoFun.SetButtonOnClick1(Get<Button>(), OnClick);
        Listen(SlotControllerConstants.BackToLobbyMag, OnBackToLobbyMag);
        Listen(SlotControllerConstants.ActiveButtons, Active);
        Listen(SlotControllerConstants.DisactiveButtons, Disactive);
    }

    void OnClick()
    {
        if (SlotController.Current == null) return;
        var bus = Stage.Bus;
        void Leave() => bus.Send(SlotControllerConstants.BackToLobbyMag);
        if (!LeavingMachine.Taken(Leave)) Leave();
    }

    void OnBackToLobbyMag()
    {
        UserProfile.Instance.Save();
        SceneExchange.ToLobby(Node.Name);
        AudioEntity.Instance.PlayClickEffect();
    }

    void Active() => Switch(true);
    void Disactive() => Switch(false);

    void Switch(bool on) => MachineButtons.Switch(button, on);
}

/// <summary>Opens what the machine pays.</summary>
public class PaytableButton : ButtonActiveOnMessage
{
    protected override void Created()
    {
        base.Created();
        OnClick(() =>
        {
            if (SlotController.Current?.machineGameState?.machineController.Living() is not { } machine) return;
            AudioEntity.Instance.PlayClickEffect();
            MachineDialogs.Open(machine, nameof(PaytableDialog), this, null, null);
        });
    }
}

/// <summary>The bar under the reels. A machine whose file has the "BottomType" 1 shows it without its texts.</summary>
public class BottomPanel : Component
{
    public Node? textPanel, spinNormal, spinCustom;

    protected override void Created() => Listen("OnSceneInit", OnSenceInit);

    void OnSenceInit() => MonoFun.SetSceneObject_Active(textPanel, DictionaryUtil.GetIntByKey(SlotController.Current?.slotMachineConfig?.PlistDict, "BottomType") != 1);
}

/// <summary>A button of the bar that has another look for members of the winner club. Looks are style records.</summary>
public class SlotBottomButton : Component
{
    public string normalSprite = "", pressSprite = "", changeSprite = "", changePress = "";

    protected override void Created()
    {
        ButtonImageChange();
        Listen("RefreshBuffMsg", ButtonImageChange);
        Listen("WinnerClubEnd", ButtonImageChange);
    }

    public void ButtonImageChange()
    {
        var club = SlotServices.Current.WinnerClub is { IsWinnerClubMachine: true } && BuffDataManager.Instance.CheckBuffExistByKey("WinnerClub");
        SetImage(club ? changeSprite : normalSprite);
        SetSpritSate(club ? changePress : pressSprite);
    }

    public virtual void SetImage(string style)
    {
        if (style != "" && Get<Image>() is { } image) image.Style = style;
    }

    /// <summary>Its look while it is held.</summary>
    public virtual void SetSpritSate(string pressed)
    {
        if (Get<Button>() is { } button) button.PressedPicture = pressed;
    }
}

/// <summary>The lights at the machine's sides: "idle", "win" and "bonus".</summary>
public class MachineSideLight : Component
{
    Animator? myAnimator;

    protected override void Created()
    {
        myAnimator = Get<Animator>();
        Listen<string>(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, SetTrigger);
    }

    void SetTrigger(string trigger) => MonoFun.PlayAnimation(myAnimator, trigger);
}
