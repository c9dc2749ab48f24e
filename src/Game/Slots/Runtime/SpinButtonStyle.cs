using Engine.Graphics;
using Engine.Input;
using Game.Dialogs;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.UI.Effects;

namespace Game.Slots.Runtime;

public enum SpinButtonState { NORMAL = 0, AUTOSPIN = 1, Disable = 2 }

/// <summary>
/// The player's main control. A tap spins, or stops the running reels; held for a second it spins and goes on by
/// itself, and the next tap ends that. Looks are style records of its dome.
/// </summary>
public class SpinButtonStyle : Component, IPressable
{
    /// <summary>Seconds of a hold that starts automatic spins.</summary>
    protected const float Hold = 1;

    const string WinnerClub = "WinnerClub";

    public string SpinNormal = "spinDome", SpinPress = "spinDomeDown", SpiningNormal = "spinDomeDown",
        AutoSpinNormal = "autoDome", AutoPress = "autoDomeDown";

    /// <summary>The same for members of the winner club.</summary>
    public string changeSpin = "clubDome", changeSpinPress = "clubDomeDown", changeAuto = "autoDome",
        changeAutoPress = "autoDomeDown";

    /// <summary>
    /// Over the dome: before a spin, while the reels run, and while the machine spins by itself.
    /// </summary>
    public string spinWord = "SPIN", stopWord = "STOP", autoWord = "AUTO";

    /// <summary>Below it: what a hold does, and what a tap does during automatic spins.</summary>
    public string holdHint = "HOLD FOR AUTO", autoHint = "TAP TO STOP";

    [Child("Dome")] protected Image? StateButtonImage;
    [Child("Text")] Label? _word = null;
    [Child("Hint/Text")] Label? _hint = null;

    string spinBtnNormal = "", spinBtnPress = "", autoBtnNormal = "", autoBtnPress = "";
    double lastTime;
    bool isTouching, longActive, _rests;

    Touch? _finger;

    public SpinButtonState state { get; set; }

    static double Now => Stage.Current.Clock.Time;
    static SlotController? Scene => SlotController.Current;
    static MachineController? Machine => Scene?.machineGameState?.machineController.Living();

    bool Runs => state != SpinButtonState.AUTOSPIN && Machine is { ReelsRun: true };

    /// <summary>
    /// A tap does nothing. Some reels can't be hurried; others were asked to stop, but wait for the server or the end of
    /// a herald; and what follows when they stand, such as a ride or a big win, has to end before the next spin.
    /// </summary>
    bool Deaf => state == SpinButtonState.Disable || state == SpinButtonState.NORMAL && Machine is { } machine
        && (machine.isSpining() && (!machine.ReelsRun || machine.fastStop || machine.fastStopDisabled)
            || DialogManager.Top is IBigWinDialog);

    bool Long => lastTime > 0 && Now > lastTime + Hold;

    /// <summary>A bonus game is played, which has controls of its own: there is nothing to spin or to stop.</summary>
    bool Idle => state != SpinButtonState.AUTOSPIN
        && Machine is { State: GameState.READY, machineGameState: { IsInBonusGame: true, spinning: true } };

    protected override void Shown() => ShowRest();

    // A finger that is lifted meanwhile would go on holding it.
    protected override void Hidden() => isTouching = false;

    protected override void Started()
    {
        ChangeButtonImage();
        Listen(BuffDataManager.RefreshBuffMsg, ChangeButtonImage);
        Listen("WinnerClubEnd", ChangeButtonImage);
        Listen("OnApplicationResume", EndAutoRun);
        Listen("SpinNoMoney", EndAutoRun);
        Listen<SpinButtonState>("StopSpinButton", StopRun);
        Listen("DoSpin", DoSpin);
        Listen<bool>(SlotControllerConstants.ShowOrHideNormalSpinButton, shown => Fade.Switch(Node, shown));
    }

    /// <summary>Chooses between the ordinary looks and the club's.</summary>
    public void ChangeButtonImage()
    {
        var club = BuffDataManager.Instance.CheckBuffExistByKey(WinnerClub)
            && SlotServices.Current.WinnerClub is { IsWinnerClubMachine: true };
        (spinBtnNormal, spinBtnPress, autoBtnNormal, autoBtnPress) = club
            ? (changeSpin, changeSpinPress, changeAuto, changeAutoPress)
            : (SpinNormal, SpinPress, AutoSpinNormal, AutoPress);
    }

    /// <summary>Locks the button, or releases it; a release ends automatic spins.</summary>
    public void StopRun(SpinButtonState value)
    {
        state = value;
        if (value == SpinButtonState.NORMAL) Scene?.SetAutoRun(false);
    }

    public void EndAutoRun() => StopRun(SpinButtonState.NORMAL);

    public void DoSpin() => Scene?.DoSpin();

    public void OnPress(Touch touch)
    {
        // A press that may not spin yet is no hold when it ends, however long ago the last one was.
        lastTime = -1;
        if (Machine == null || Idle) return;
        isTouching = true;
        if (state == SpinButtonState.AUTOSPIN)
        {
            Look(autoBtnPress);
        }
        else if (state == SpinButtonState.NORMAL)
        {
            longActive = false;
            _finger = touch;
            Look(spinBtnPress);
            lastTime = Now;
        }
    }

    protected override void Update()
    {
        if (Scene is not { } scene) return;
        switch (state)
        {
            case SpinButtonState.NORMAL when isTouching:
                if (!Long || longActive || DialogManager.Instance.Leaves || IsCovered(Node, _finger!)) break;
                longActive = true;
                Look(autoBtnNormal);
                scene.DoSpin();
                break;
            case SpinButtonState.AUTOSPIN when scene.machineGameState is { autoRun: true }:
                if (!isTouching) Look(autoBtnNormal);
                break;
            case SpinButtonState.AUTOSPIN:
                state = SpinButtonState.NORMAL;
                Look(spinBtnNormal);
                break;
            default:
                Look(spinBtnNormal);
                break;
        }
        ShowWords();
        ShowRest();
    }

    public void OnRelease(Touch touch)
    {
        if (state == SpinButtonState.NORMAL && Waits(this, () => OnRelease(touch))) return;
        isTouching = false;
        if (Machine is not { } machine || Scene is not { } scene || Idle) return;
        if (state == SpinButtonState.AUTOSPIN)
        {
            state = SpinButtonState.NORMAL;
            Look(autoBtnNormal);
            scene.EndAutoRunByTap();
        }
        else if (state == SpinButtonState.NORMAL && !IsCovered(Node, touch))
        {
            if (Long) ReleaseLong(scene, machine);
            else if (!machine.isSpining()) Look(scene.DoSpin() ? SpiningNormal : spinBtnNormal);
            else if (!machine.fastStopDisabled)
            {
                Look(spinBtnNormal);
                machine.fastStop = true;
                machine.StopRun();
            }
        }
    }

    /// <summary>A dialog has opened under the finger: no spin may begin below it.</summary>
    internal static bool IsCovered(Node button, Touch touch) =>
        SceneRenderer.Of(Stage.Current).Pick(touch.Position)?.Node.GetAbove<UIDialog>() is { } dialog
            && !button.IsUnder(dialog.Node);

    /// <summary>
    /// While one dialog leaves, a tap waits for a few frames: the next would open over the spin that it begins.
    /// </summary>
    internal static bool Waits(Component button, Action tap)
    {
        if (!DialogManager.Instance.Leaves) return false;
        button.After(Clock.Step, tap);
        return true;
    }

    // The hold has started a spin; it ends in its ordinary time, and the next follow.
    void ReleaseLong(SlotController scene, MachineController machine)
    {
        if (scene.machineGameState!.currentIsFreespin) return;
        state = SpinButtonState.AUTOSPIN;
        scene.SetAutoRun(true);
        if (machine.isSpining())
        {
            if (machine.fastStopDisabled) return;
            Look(spinBtnNormal);
            machine.StopRun();
        }
        else if (scene.DoSpin())
        {
            Look(autoBtnNormal);
        }
        else
        {
            StopRun(SpinButtonState.NORMAL);
            Look(spinBtnNormal);
        }
    }

    void Look(string style)
    {
        if (StateButtonImage != null) StateButtonImage.Style = style;
    }

    void ShowWords()
    {
        var auto = state == SpinButtonState.AUTOSPIN;
        if (_hint != null) _hint.Text = auto ? autoHint : holdHint;
        if (_word != null) _word.Text = auto ? autoWord : Runs ? stopWord : spinWord;
    }

    void ShowRest()
    {
        if (_rests != (_rests = Idle || Deaf)) MachineButtons.Light(this, !_rests);
        // A hold begins nothing during free spins.
        var free = state != SpinButtonState.AUTOSPIN && Scene?.machineGameState is { currentIsFreespin: true };
        if (_hint != null) Fade.Switch(_hint.Node.Parent, !Idle && !free);
    }
}
