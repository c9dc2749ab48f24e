using System.Numerics;
using Engine.Graphics;
using Engine.Input;
using Events.SkyRace;
using Game.Dialogs;

namespace Events.Tests.Windows;

/// <summary>How bright the window is, frame by frame, while dialogs follow each other.</summary>
public sealed class NoFlashTests : IOnlooker
{
    readonly PixelTarget _target = new(107, 60);
    readonly Painter _painter;
    readonly List<float> _light = [];
    bool _looks;

    public NoFlashTests() => _painter = new(_target) { Density = 1 / 12f };

    void IOnlooker.Meets(PlayedGame game, UIDialog dialog, bool wanted) { }
    void IOnlooker.Picture(PlayedGame game, string title) { }

    void IOnlooker.Sees(PlayedGame game)
    {
        if (!_looks) return;
        SceneRenderer.Of(game.Stage).Draw(_painter);
        _light.Add(_target.Pixels.Average(static pixel => Vector4.Dot(Ramp.Unpack(pixel), new(85, 85, 85, 0))));
    }

    [Fact]
    public void Nothing_flashes_while_dialogs_follow_each_other() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SkyRace"], Onlooker = this }, game =>
        {
            game.Click("SkyRaceBtn");
            var race = game.Meet<SkyRaceMainDialog>();
            // A bright main screen that closes as soon as the dark dialog above it has.
            var above = Open<SkyRaceActivityDialog>(game);
            above.AfterClose(() => race.Close());
            race.AddCloseOnClick(static () => DialogManager.Open<SkyRaceActivityDialog>());
            Look(game, 1.5, above.Close);
            Assert.True(_light.Max() < Math.Max(_light[0], _light[^1]) + 8, Told);

            // A bright one that opens as two dark ones leave together isn't covered by what is left of them.
            var (lower, upper) = (game.Dialogs[^1], Open<SkyRaceActivityDialog>(game));
            upper.AddCloseOnClick(static () => DialogManager.OpenAtOnce<SkyRaceMainDialog>());
            Look(game, 1.5, () =>
            {
                upper.Close();
                lower.Close();
            });
            Assert.True(_light.SkipWhile(light => light < _light[^1] * 0.9f).All(light => light > _light[^1] / 2), Told);

            // Left in its first frames, it is gone at once.
            game.CloseDialogs();
            DialogManager.Open<SkyRaceMainDialog>();
            for (var frame = 0; frame < 5; frame++) game.Step();
            Look(game, 1, () => game.Input.Tap(Key.Escape));
            Assert.True(_light[0] > _light[^1] + 20 && _light[15] < _light[^1] + 8, Told);
        });

    string Told => string.Join(' ', _light.Select(static light => $"{light:0}"));

    static T Open<T>(PlayedGame game) where T : UIDialog, new()
    {
        DialogManager.OpenAtOnce<T>();
        game.Wait(1);
        return (T)game.Dialogs[^1];
    }

    void Look(PlayedGame game, double seconds, Action act)
    {
        _light.Clear();
        _looks = true;
        game.Step();
        act();
        game.Wait(seconds);
        _looks = false;
    }
}
