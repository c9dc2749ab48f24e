using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Engine.Screens;
using Game.Account;
using Game.Core;
using Game.Dialogs;
using Game.Lobby;

namespace Game.Tests.Lobby;

public class BarTests : GameFixture
{
    readonly Node _bar;

    public BarTests()
    {
        _ = DialogManager.Instance;
        GroupConfig.levelData = new() { exp = 1000 };
        _bar = Stage.Root.Add(ScreenLibrary.Of(Stage).Build("TopBar")!);
        Earn(3, 900);
        Stage.Bus.Send("LevelChangeMsg");
        Stage.Advance(1);
    }

    static void Earn(int level, double exp) => (UserProfile.Instance.lv, UserProfile.Instance.exp) = (level, exp);

    string Percent => _bar.Get<Label>("Left/Level/Text")!.Text;
    float Filled => _bar.Get<Slider>("Left/Level")!.Value;

    [Fact]
    public void The_level_bar_runs_full_before_it_starts_anew()
    {
        Assert.Equal(("3", "90%", 0.9f), (_bar.Get<Label>("Left/Star/Text")!.Text, Percent, Filled));
        Earn(3, 999.9);
        Stage.Bus.Send("DoSpinUpdateMsg");
        Assert.Equal("99%", Percent);
        Stage.Advance(1);
        Earn(4, 100);
        Stage.Bus.Send("DoSpinUpdateMsg");
        Stage.Advance(0.45);
        Assert.InRange(Filled, 0.99f, 1);
        Stage.Advance(1);
        Assert.Equal(0.1f, Filled, 0.001f);
    }

    [Fact]
    public void The_menu_opens_switches_the_sound_and_closes_with_a_touch_elsewhere()
    {
        var (input, taps) = (InputService.Of(Stage), 0);
        var star = _bar.Get<Button>("Left/Star")!;
        star.Clicked.Add(() => taps++);
        var menu = _bar.GetBelow<MenuPanel>()!;
        input.Click("BtnMenu");
        Stage.Advance(0.28);
        // Who clicks twice wants it open.
        input.Press();
        input.Release();
        Stage.Advance(0.4);
        Assert.True(menu.IsOpenState);
        input.Click("SoundPanel/Button");
        Stage.Advance(0.4);
        Assert.Equal((true, false), (menu.IsOpenState, UserProfile.Instance.EnableSound));
        input.Move(star.Node.WorldPosition);
        input.Press();
        input.Release();
        Stage.Advance(0.4);
        Assert.Equal((false, false, 0), (menu.IsOpenState, menu.Node.Active, taps));
        input.Click(star.Node);
        Assert.Equal(1, taps);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_most_important_buff_shows_and_the_next_one_follows()
    {
        string Shown() => string.Join(' ', _bar.GetAllBelow<BuffPanel>(hidden: false)
            .Where(p => p.GetCurrentAniTrigger() == "normal").Select(p => p.buff));
        string Entry(string buff, int seconds) => $"'{buff}': {{'Type': '{buff}', 'EndTime': {Now + seconds * 1000}}}";

        BuffDataManager.Instance.OnUpdateResponse(
            Parse($"{{'buff': {{{Entry("BoostMe", 3600)}, {Entry("DoubleXp", 5)}}}}}"));
        Stage.Advance(0.1);
        Assert.Equal("DoubleXp", Shown());
        Assert.Equal("00:04", _bar.Get<Label>("Left/Buffs/DoubleXPBuffPanel/Animation/ExpireText")!.Text);
        Stage.Advance(6);
        Assert.Equal("BoostMe", Shown());
    }

    /// <summary>The club's tenth more, and double XP for a minute of it.</summary>
    [Fact]
    public void The_star_says_how_much_faster_levels_come_beside_the_reels_too() => PlayedGame.Run(
        Seat.Seasoned, static game =>
        {
            const string Sign = "TopBar/Left/Units/Double/Text";
            game.Server.Setup.Change(game.Uid, static call => Server.Economy.Awards.Give(call,
                [Parse("{'Type': 'LevelUpFaster', 'Count': 60, 'ExtraData': {'Multiplier': 1.1}}")]));
            new BuffRequest().Send();
            game.Settle();
            Assert.Equal("1.1X", game.Text(Sign));
            game.Enter();
            Assert.Equal("1.1X", game.Text(Sign));
            game.Server.Setup.Give(game.Uid, "DoubleXp", 1);
            new BuffRequest().Send();
            game.Settle();
            Assert.Equal("2.2X", game.Text(Sign));
            game.Wait(62);
            Assert.Equal("1.1X", game.Text(Sign));
        });

    /// <summary>Dark letters can't be read on the bar behind the star.</summary>
    [Fact]
    public void A_level_of_four_digits_stays_within_its_star() => PlayedGame.Run(
        Seat.Seasoned with { Level = 1500 }, static game =>
        {
            Look();
            game.Enter();
            Look();

            void Look()
            {
                var star = game.Find("TopBar/Left/Star");
                Assert.InRange(star.GetBelow<Label>()!.TextSize.X, 1, 0.7f * star.Size.X);
            }
        });
}
