using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Support.Machines;

/// <summary>
/// Tries in every frame of a spin to change the bet and to leave. Whoever gets through may lose what he has won,
/// or play it at another bet: then this fails.
/// </summary>
sealed class Meddler(PlayedGame game)
{
    readonly List<BetStepButton> _bets = game.Stage.Root.GetAllBelow<BetStepButton>();
    readonly List<HomeButton> _homes = game.Stage.Root.GetAllBelow<HomeButton>();

    int _spins = -1;
    long _coins;

    /// <summary>Doors that stood open since the last spin began.</summary>
    bool _bet, _home;

    static BetConfig Bets => BetConfig.GetInstance();

    public void Try()
    {
        var state = game.Machine;
        if (_spins != state.totalSpinWithFreespin)
        {
            if (state.isFreerun && (_bet || _home)) throw Open("a free run");
            if (state.currentHasLock && _bet) throw Open("a spin with held reels");
            (_spins, _bet, _home) = (state.totalSpinWithFreespin, false, false);
        }
        if (_home && game.Coins > _coins) throw Open($"{game.Coins - _coins} coins");
        _coins = game.Coins;

        // Ending automatic spins is one of the ways to the buttons.
        if (!state.autoRun) state.autoRun = !(state.autoRun = true);
        _home |= SlotController.MayAct;
        _bet |= SlotServices.Current.MayChangeBet;
        if (!_home && _homes.Exists(IsOn)) throw game.Failure("HOME can be tapped in the middle of a spin");
        if (_bet) return;
        var bet = UserProfile.Instance.currentBetNumber;
        if (_bets.Find(IsOn) is { } on)
            throw game.Failure($"{on.Node.Name} can be tapped while something is won");
        if (Bets.PrevBetting() | Bets.NextBetting(null) | Bets.MaximumBetting() | Bets.RaiseBet(bet + 1)
            || bet != UserProfile.Instance.currentBetNumber)
            throw game.Failure("The bet changes while something is won");
    }

    PlayException Open(string what) =>
        game.Failure($"{what} came after the player could {(_home ? "leave" : "change the bet")}");

    static bool IsOn(Component button) =>
        button.Exists() && button.Node.Active && button.Get<Button>() is { Interactable: true };
}
