/*
 * Lists the shared win dialogs as openings, so that rare ones can be shown without being won, and
 * plays one machine through free spins. InMachine builds an opening that sends a dialog through
 * the normal opener and fills it with sample numbers. Play then checks the natural way, from the
 * paytable to the end of the free spins.
 */
using Engine.Objects;
using Game.Actions;
using Game.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Panels;

/// <summary>The dialogs that all machines share, however rare their wins are.</summary>
public sealed class WinsStory : StoryTest
{
    const long Coins = 12_345_600;

    static readonly string[] Tiers = ["Nice", "Big", "Mega", "Colossal", "Ultimate"];

    protected override IEnumerable<Opening> Dialogs =>
    [
        InMachine<IFreespinDialog>("FreespinStartDialog",
            dialog => dialog.SetFreespinNum(12)) with { State = game => game.Enter() },
        InMachine<IFreespinDialog>("FreespinAppendDialog", dialog =>
        {
            dialog.SetFreespinNum(5);
            // Closes the dialog after four seconds; the filling itself only sets its number.
            MachineDialogs.CloseAfter((Component)dialog, 4);
        }),
        InMachine<IFreespinEndDialog>("FreespinEndDialog", dialog => dialog.SetFreespinNum(17, Coins, true)),
        InMachine<Component>("WinRespinDialog", dialog => MachineDialogs.CloseAfter(dialog, 2)),
        InMachine<IWinCoinDialog>("RespinEndDialog", dialog => dialog.SetWinCoin(Coins, true)),
        InMachine<JackpotWinDialog>("JackpotWinDialog", dialog => dialog.Show(Coins, 3, "jackpots/grand")),
        InMachine<AutoSpinWinDialog>("AutoSpinWinDialog", dialog => dialog.SetNum(50, true)),
        .. Tiers.Select(tier => InMachine<IBigWinDialog>(tier + "WinDialog", dialog => dialog.SetCoinsNumber(null))),
    ];

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.Click("BottomBar/BtnInfo");
        game.Meet("PaytableDialog");
        // Free spins come by chance, so the search is limited to 2000 spins.
        game.SpinUntil(() => game.Machine.IsInFreeSpin, most: 2000);
        game.FinishSpin();
        Assert.Contains("FreespinEndDialog", game.Met);
        // The balance on the screen must agree with what the server has stored.
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number("TopBar/Middle/Coins/Text"));
    }

    static Opening InMachine<T>(string name, Action<T> fill) where T : class => new(name)
    {
        Open = _ =>
        {
            // Each dialog gets the same sum in its parameters, whether or not its filling uses it.
            var para = new Dict { [SlotControllerConstants.bigWinCoin_Key] = Coins };
            IDialogOpener.Current.Open(new(name, new QMAction(para, null))
            {
                Init = dialog => fill((T)(object)dialog),
            });
        },
    };
}
