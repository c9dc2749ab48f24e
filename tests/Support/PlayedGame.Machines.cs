using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Support;

public sealed partial class PlayedGame
{
    int _sceneAnswers;

    /// <summary>Of the buttons of a dialog or a bonus scene, the one that is tapped first.</summary>
    public int Pick { get; set; }

    /// <summary>The open machine.</summary>
    public MachineGameState Machine => SlotController.Current?.machineGameState ?? throw Failure("No machine is open");

    /// <summary>Enters a machine as its card would, and leaves the dialogs that greet the player there.</summary>
    public void Enter(string machine = "OrchardRiot", bool closeDialogs = true)
    {
        CloseDialogs();
        if (SlotController.Current != null) GoToLobby();
        if (!IMachineOpener.Current.OpenSceneExchange(machine, new QMAction()))
            throw Failure($"No machine is called '{machine}'");
        Until(() =>
        {
            // Pools may grow at any moment of it.
            Stage.Bus.Send(JackpotData.JackpotRefresh);
            return !LoadingDialog.IsLoading;
        }, what: $"{machine} has loaded");
        if (SlotController.Current == null) throw Failure($"{machine} can't be entered");
        if (closeDialogs) CloseDialogs();
    }

    /// <summary>Back from a machine by the home button.</summary>
    public void GoToLobby(bool closeDialogs = true)
    {
        CloseDialogs();
        Click("TopBar/Left/BtnHome");
        Until(() =>
        {
            Answer();
            return Scene == "Lobby" && !LoadingDialog.IsLoading;
        }, what: "back in the lobby");
        if (closeDialogs) CloseDialogs();
    }

    /// <summary>Taps SPIN and plays all that follows to its end: wins, free spins, respins and their dialogs.</summary>
    public void Spin(int times = 1)
    {
        for (; times > 0; times--)
        {
            StartSpin();
            FinishSpin();
        }
    }

    /// <summary>
    /// Spins until it holds. That is asked in every frame, so a spin and its dialog may still be under way.
    /// </summary>
    public void SpinUntil(Func<bool> condition, int most = 300,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var spins = 0; !condition(); spins++)
        {
            if (spins == most) throw Failure($"After {most} spins still not: {what}");
            StartSpin();
            if (FinishSpin(condition)) return;
        }
    }

    /// <summary>Spins until a spin wins so many bets, and plays that to its end.</summary>
    public void SpinFor(float least, float most)
    {
        for (var won = -1.0; won < least || won > most; FinishSpin())
        {
            // As the server asks for an outcome: the game draws anew until one fits, but not forever.
            SlotServices.Current.GroupConfig!["Rtp"] = new Dict
            {
                ["StatusName"] = FormattableString.Invariant($"win{least},{most}"), ["Hit"] = true,
            };
            StartSpin();
            won = Machine.onceSpinWinCoins / (double)Machine.currentBetNumber;
        }
    }

    /// <summary>Only the tap on SPIN, after all that was under way.</summary>
    public void StartSpin()
    {
        FinishSpin();
        // Some machines hold the button while they show what a bonus has changed.
        if (Stage.Root.GetAllBelow<SpinButtonStyle>(hidden: false) is [{ state: SpinButtonState.Disable } button, ..])
            Within(10, () => button.state != SpinButtonState.Disable);
        var spins = UserProfile.Instance.spinCount;
        Click("BottomBar/BtnSpin");
        if (!Within(2, () => Machine.spinning || UserProfile.Instance.spinCount != spins))
            throw Failure("The machine doesn't spin");
    }

    /// <summary>
    /// Plays on until the machine waits for the next bet; true when it stopped before that, for the condition.
    /// </summary>
    public bool FinishSpin(Func<bool>? stop = null)
    {
        var (quiet, stopped) = (0, false);
        Until(() =>
        {
            if (stopped = stop?.Invoke() == true) return true;
            Answer();
            AnswerScene();
            var busy = _top != null || Machine is { spinning: true } or { leftFreespinTime: > 0 }
                or { IsInFreeSpin: true }
                or { IsInBonusGame: true } or { IsInFeatureGame: true } || Machine.machineController.isSpining()
                || ComingCoins.Current.HeldCoins > 0;
            return (quiet = busy ? 0 : quiet + 1) > 6;
        }, 30 * Patience, "the spin has ended");
        return stopped;
    }

    /// <summary>Once a second, taps or swipes in turn what a bonus scene or a feature offers.</summary>
    void AnswerScene()
    {
        if (Machine is { IsInBonusGame: false, IsInFeatureGame: false }) _sceneAnswers = Pick;
        else if (_top == null && Stage.Clock.Frame % 60 == 0
            && Machine.machineController is { State: GameState.READY } machine)
        {
            var offered = machine.Stalls.Awaited();
            for (var left = offered.Count; left > 0; left--)
            {
                var node = offered[_sceneAnswers++ % offered.Count];
                if (Tap(node, "") != "") continue;
                foreach (var sideways in (float[])[160, -160])
                    // The first may have begun the way back, and something else lies over it then.
                    if (node.Exists() && node.Active && node.Get<IDraggable>() is { Draggable: true } && Reaches(node))
                        Input.Drag(node, new(sideways, -160), 0.1);
                return;
            }
        }
    }
}
