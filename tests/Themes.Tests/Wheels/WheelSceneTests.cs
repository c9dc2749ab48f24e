/*
 * Plays the wheel bonuses in their real scenes, with automatic spins, taps, swipes, keys, dialogs
 * and music. Spin enters a machine, fixes its reels and starts it, but returns while the spin is
 * still going on. A test can therefore wait until the result is drawn, put a known award in its
 * place, and then let the scene play it. FinishSpin with a condition stops where the condition
 * holds, and without one it plays to the end.
 */
using Engine.Input;
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Themes.Wheels.Offers;
using Themes.Wheels.RodaVudez;
using Themes.Wheels.ZivizIzidava;

namespace Themes.Tests.Wheels;

public sealed class WheelSceneTests
{
    /// <summary>
    /// The before action needs the opened machine's data and must change its tables ahead of the
    /// draw, so it runs between entering and starting.
    /// </summary>
    static MachineController Spin(PlayedGame game, string name, string stops, Action<MachineData>? before = null)
    {
        game.Enter(name);
        var machine = game.Machine.machineController;
        before?.Invoke(machine.machineData);
        machine.machineData.Next(stops);
        game.StartSpin();
        return machine;
    }

    static void SetWheel(MachineData data, string text) =>
        data.machineConfig.extroInfos.stacksInt["IntWheelStack"] = new RandomStrip<int>(text);

    [Fact]
    public void Automatic_spins_pass_over_poor_offers() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var machine = Spin(game, "ZoziderOrizi", "Case;Case;Case");
        game.Until(() => machine.machineData.awardProcess.wb);
        var offers = (ZoziderOriziBonusData)machine.machineData.bonusGameData!;
        // The offers are worth 5, 8, 25 * 2 = 50 and 100. Automatic play must refuse the first two
        // and take the third, without holding out for the last.
        offers.SetGameAward("""{"vs":[[2,3],[3,5],[10,15],[100]],"ms":[[],[],[2],[]]}""");
        game.Machine.autoRun = true;
        game.Until(() => game.Dialogs is [.., { Node.Name: "BonusCashDialog" }], 60);
        Assert.Equal(50, offers.Award.v);
    });

    [Fact]
    public void Who_stops_automatic_spins_chooses_himself() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        Spin(game, "ZoziderOrizi", "Case;Case;Case");
        game.Machine.autoRun = true;
        game.Until(() => game.Shows("BtnTake") && game.Find("BtnTake").Get<Engine.Controls.Button>()!.Interactable);
        // Switched off just as the offer can be taken. If the button still works after the wait,
        // nothing has chosen in the player's place.
        game.Machine.autoRun = false;
        game.Wait(10);
        Assert.True(game.Find("BtnTake").Get<Engine.Controls.Button>()!.Interactable);
        game.FinishSpin();
    });

    [Fact]
    public void Automatic_spins_can_be_stopped_while_wheels_wait() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("VovizAdar");
        game.SpinUntil(() => game.Machine.machineController.machineData.awardProcess.wb);
        game.Machine.autoRun = true;
        game.Until(() => game.Machine.IsInBonusGame);
        // The spin button has to be in view during the bonus, as it is the player's way to stop
        // automatic spins.
        Assert.True(game.Shows("BottomBar/BtnSpin"));
        game.Machine.autoRun = false;
        game.FinishSpin();
    });

    [Fact]
    public void A_wheel_that_wins_itself_many_turns_plays_them_all() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var machine = Spin(game, "ZodozeZavizi", "Doughnut;Doughnut;Doughnut");
        game.Until(() => machine.machineData.awardProcess.wb);
        // 24 wedges with a ball take more than two minutes.
        string Turns(int each, int last) => string.Join(',', Enumerable.Repeat(each, 24).Append(last));
        // The 24 twos and the final 80 add up to the 128 given as the total, and the lists have 25
        // entries each, one for each turn.
        machine.machineData.bonusGameData!.SetGameAward(
            $$"""{"n":"BonusGame","v":128,"vs":[{{Turns(2, 80)}}],"i":[{{Turns(2, 1)}}],"fs":[{{Turns(1, 0)}}]}""");
        var begun = game.Stage.Clock.Time;
        game.FinishSpin();
        // The lower bound shows that the bonus really outlasted the watch's patience, without
        // which the test would prove nothing; the upper one catches a bonus that hangs.
        Assert.InRange(game.Stage.Clock.Time - begun, StallWatch.Patience + 30, 600);
    });

    /// <summary>What he starts at last plays to its end, and is paid once.</summary>
    [Fact]
    public void A_player_may_take_his_time() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("Redavaz100E");
        game.SpinUntil(() => game.Machine.IsInBonusGame);
        // Ends 15 short of the watch's patience, so the player acts only at the last moment.
        game.Wait(StallWatch.Patience - 15);
        game.FinishSpin();
    });

    [Theory]
    [InlineData("ZodozeZavizi")]
    [InlineData("VovizAdar")]
    public void The_space_bar_turns_a_wheel_too(string name) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter(name);
        // A local function rather than a variable, so that the list is fetched anew before and
        // after the key is pressed.
        List<Engine.Objects.Node> Awaited() => game.Machine.machineController.Stalls.Awaited();
        game.SpinUntil(() => game.Machine.IsInBonusGame && Awaited().Count == 1);
        game.Wait(1);
        game.Input.Tap(Key.Space);
        game.Wait(1);
        Assert.Empty(Awaited());
    });

    /// <summary>
    /// Both entries of the wheel's table are 0, so whichever is drawn is an empty wedge.
    /// </summary>
    [Theory]
    [InlineData("RadudEzuvedadiv", "Helm;Helm;Helm")]
    [InlineData("ZovuzEduVidoVevad", "Ferris;Ferris;Ferris")]
    public void An_empty_wedge_ends_the_bonus(string name, string stops) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var machine = Spin(game, name, stops, data => SetWheel(data, "0,1;0,1"));
        // Makes sure that the bonus did begin; a machine that skipped it would otherwise pass the
        // check below.
        Assert.True(game.FinishSpin(() => game.Machine.IsInBonusGame));
        game.FinishSpin();
        Assert.False(machine.isSpining());
    });

    [Fact]
    public void The_stagecoach_lights_the_row_that_wins() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var reels = (RodaVudezReelsAnimation)Spin(game, "RodaVudez", "Horse;Horse;Horse").reelsAnimation;
        Assert.True(game.FinishSpin(() => reels.WinLinePanel!.Active));
        // Single also fails if a second row is lit beside the middle one.
        Assert.Equal("Middle", Assert.Single(reels.WinLinePanel!.Children, line => line.Active).Name);
    });

    [Fact]
    public void The_zodiac_wheels_free_spins_are_counted_up_once() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var machine = Spin(game, "V50Azoradi", "*;*;*;*,*,Wheel,*,*");
        game.Until(() => machine.machineData.awardProcess.wb);
        machine.machineData.bonusGameData!.SetGameAward("""{"vs":[3,0],"i":[1,0]}""");
        // Set only after the bonus has been drawn, so it governs the free spins that follow. Lions
        // in each of them make sure of a win large enough for the big win dialog.
        Stops.Always("Lion;Lion;Lion;*");
        Assert.True(game.FinishSpin(() => game.Dialogs is [{ Node.Name: "FreespinEndDialog" }]));
        Assert.True(game.FinishSpin(() => game.Dialogs is [IBigWinDialog]));
        // Leaves time for a second count to appear after the big win; the list of dialogs must
        // stay empty.
        game.Wait(2);
        Assert.Empty(game.Dialogs);
    });

    /// <summary>
    /// 0 stands for a tap, and the sign of the others for the direction of the swipe. The spin
    /// button's going away shows that the wheel was set off.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-120)]
    [InlineData(120)]
    public void The_wagon_wheel_turns_by_a_tap_and_by_a_swipe(float by) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        Spin(game, "RodaVudez", "*;*;Wheel");
        game.Until(() => game.Shows("SpinWheelPanel") && game.Reaches(game.Find("SpinWheelPanel")));
        if (by == 0) game.Click("SpinWheelPanel");
        else game.Drag("SpinWheelPanel", new(by, 0));
        Assert.False(game.Shows("Upstairs/SpinBtn"));
    });

    /// <summary>
    /// Both results have a jackpot line, so its presence alone does not tell them apart. With one
    /// soda StoreJackpotWin must return nothing, with two it must return something.
    /// </summary>
    [Theory]
    [InlineData("Soda;Ferris;Horse", true)]
    [InlineData("Soda;Soda;Horse", false)]
    public void A_few_sodas_are_reported_as_no_jackpot(string stops, bool few) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var machine = Spin(game, "ZovuzEduVidoVevad", stops);
        game.Until(() => machine.machineData.awardResult.GetJackpotWinAwardPayLine() != null);
        Assert.Equal(few, machine.StoreJackpotWin().Count == 0);
    });

    [Theory]
    [InlineData("VovizAdar", "Gear;Gear;Gear;Gear;A")]
    [InlineData("ZivizIzidava", "Key;Key;Key")]
    public void A_bonus_in_free_spins_plays_one_tune_at_a_time(string name, string stops) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            // Only 5 can be drawn here, so the first bonus is certain to lead to free spins.
            var machine = Spin(game, name, stops, data =>
                data.machineConfig.extroInfos.stacksInt["IntFreespinWheelStack"] = new RandomStrip<int>("5,1;5,1"));
            Choose(0);
            game.FinishSpin(() => game.Machine.currentIsFreespin);
            // Brings the bonus a second time, now within free spins, where its tune could overlap
            // with theirs.
            machine.machineData.Next(stops);
            Choose(ZivizIzidavaBonusData.CoinPrize);
            var most = 0;
            // Returning false lets the spin run to its end while the highest number of players
            // heard at once is kept. Exactly 1 is asked for, so silence fails as well.
            game.FinishSpin(() =>
            {
                most = Math.Max(most, AudioManager.Instance.MusicAudioSourceQueue.Count(player => player.Playing));
                return false;
            });
            Assert.Equal(1, most);

            void Choose(int door)
            {
                // Only one of the two machines has doors to choose from; for the other this does
                // nothing.
                if (machine.bonusGame is not ZivizIzidavaBonusGame) return;
                Assert.True(game.FinishSpin(() => game.Dialogs is [.., ZivizIzidavaSelectBonusDialog]));
                ((ZivizIzidavaSelectBonusDialog)game.Dialogs[^1]).selectButtons[door].OnClickGetCoins();
                // Waits for the dialog to go, so that the next call cannot mistake it for a new
                // one.
                game.Until(() => game.Dialogs is not [.., ZivizIzidavaSelectBonusDialog]);
            }
        });
}
