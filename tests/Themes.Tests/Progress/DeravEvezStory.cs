/*
 * Plays this machine in its scene from a stored cycle of 19 spins with three frames. It first
 * steps the bet down and up again to see count and frames go and return, then plays the twentieth
 * spin, on which the frames become fixed wilds.
 */
using Engine.Objects;
using Game.Slots.Data;
using Support.Machines;
using Themes.Progress;

namespace Themes.Tests.Progress;

/// <summary>
/// Beside what every machine does: frames belong to their bet, and turn into wilds that stand over running reels.
/// </summary>
public sealed class DeravEvezStory() : MachineStory("DeravEvez")
{
    protected override void Play(PlayedGame game)
    {
        base.Play(game);
        var bet = SlotServices.Current.Player.currentBetNumber;
        var store = SlotServices.Current.Store;
        store.SetStringEncrypt(DeravEvezMachineData.DeravEvezSpinData, $"{{\"{bet}\":19}}");
        // Frames are stored by bet, reel and row: reel 1 has 3 in row 0 and 10 in row 2, reel 3
        // has 6 in row 1. The panel therefore reads "3 10 6".
        store.SetStringEncrypt(DeravEvezMachineData.DeravEvezData,
            $"{{\"{bet}\":{{\"1\":{{\"0\":3,\"2\":10}},\"3\":{{\"1\":6}}}}}}");
        game.Enter(Name);
        Assert.Equal(("19", "3 10 6"), Shown());
        game.Click("BottomBar/BtnLess");
        Assert.Equal(("0", ""), Shown());
        game.Click("BottomBar/BtnMore");
        Assert.Equal(("19", "3 10 6"), Shown());

        game.StartSpin();
        game.Wait(0.8);
        game.Picture("three fixed wilds");
        // Looked up while the reels still run, because the frames are gone once the spin is
        // finished.
        var hosts = game.Find("Frame/Fixed").Children.Where(host => host.Children.Count > 0);
        Assert.Equal(["Mark_1_0", "Mark_1_2", "Mark_3_1"], hosts.Select(host => host.Name));
        game.FinishSpin();
        Assert.Equal(("20", ""), Shown());

        (string, string) Shown()
        {
            game.Wait(0.1);
            var titles = game.Find("Frame/Frames").Children.Select(frame => frame.Find("Title/Text")).OfType<Node>();
            return (game.Text("Count/Number"),
                string.Join(' ', titles.Where(t => t.Active).Select(t => t.Get<Engine.Graphics.Label>()!.Text)));
        }
    }
}
