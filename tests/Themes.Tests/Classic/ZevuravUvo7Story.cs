using Game.Audio;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Support.Machines;
using Themes.Classic;

namespace Themes.Tests.Classic;

/// <summary>Beyond the common story: the ladder, the small machine, and a gauge that has counted every seven.</summary>
public sealed class ZevuravUvo7Story() : MachineStory("ZevuravUvo7")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var machine = (ZevuravUvo7MachineController)game.Machine.machineController;
        var data = (ZevuravUvo7MachineData)machine.machineData;

        data.Next("Seven,Seven,Seven; Seven,Seven,Seven; Bar1; Seven; Bar1");
        game.StartSpin();
        game.Until(() => machine.State == GameState.READY);
        game.Wait(1);
        game.Picture("sevens");
        game.Wait(6);
        game.Picture("ladder");
        game.Meet<JackpotWinDialog>();
        game.FinishSpin();

        data.Next("Hammer; Seven,Seven,Seven; Hammer; Bar1; Hammer");
        game.StartSpin();
        // The sevens are paid before the banner comes.
        game.Until(() => game.Shows("Frame/Banner"));
        Assert.Equal(game.Machine.onceSpinWinCoins, game.Number("BottomBar/Win"), 1.0);
        game.FinishSpin(() => game.Shows("Small/Reels"));
        game.Wait(1);
        // They began while their window was made.
        Assert.Contains(AudioManager.Instance.EffectAudioSourceQueue,
            static player => player.Playing && player.Clip!.HeldFrom != null);
        game.Wait(3.8);
        game.Picture("small machine");
        game.FinishSpin(() => game.Machine is { leftFreespinTime: 1, spinning: false });
        game.Picture("gauge");
        // The last sevens may still be on their way to the gauge.
        var counted = data.jackpotValue;
        game.Until(() => machine.awardPanel!.currentValue == counted, 1.5);
        game.FinishSpin();
        game.GoToLobby();
        base.Play(game);
    }
}
