/*
 * Checks how the game console treats an absence, the back key and a stored moment of deletion. The
 * tests act on the fixture's Stage and move its clock with Skip and Advance, so half an hour
 * passes without real waiting. What follows is read from the dialogs that show, the stored keys or
 * a callback of the device.
 */
using Engine.Input;
using Engine.Objects;
using Game.Core;
using Game.Dialogs;
using Game.Platform;
using Game.Startup;

namespace Game.Tests.Core;

public class ConsoleTests : GameFixture
{
    /// <summary>
    /// The limit is half an hour: 1800 seconds still go on with the game, one second more starts it
    /// anew.
    /// </summary>
    [Theory]
    [InlineData(1800, false)]
    [InlineData(1801, true)]
    public void A_long_absence_starts_the_game_over(int seconds, bool restarts)
    {
        var restarted = false;
        // This device only notes the wish to begin anew; it keeps the content path of the one it
        // replaces.
        Stage.SetService(new Device { ContentPath = Device.Current.ContentPath, BeginAnew = () => restarted = true });
        GameConsole.ActiveGameConsole(true);
        QuillmoreSdkObject.Instance.OnApplicationPause(true);
        Stage.Clock.Skip(TimeSpan.FromSeconds(seconds));
        QuillmoreSdkObject.Instance.OnApplicationPause(false);
        Assert.Equal(restarts, restarted);
    }

    [Fact]
    public void The_back_key_closes_the_topmost_dialog_and_only_then_asks_to_leave()
    {
        GameConsole.ActiveGameConsole(true);
        var input = InputService.Of(Stage);
        // Names of the open dialogs, joined by spaces; an empty text means that none is open.
        string Open() => string.Join(' ', DialogManager.Instance.Showing.Select(d => d.Node.Name));
        input.Tap(Key.Escape);
        Assert.Equal("AndroidBackConfirmDialog", Open());
        Stage.Advance(1);
        input.Tap(Key.Escape);
        // The second press closed the question itself, which takes a moment to go.
        Stage.Advance(1);
        Assert.Equal("", Open());
        DialogManager.OpenAtOnce<UpdateVersionDialog>();
        Stage.Advance(1);
        input.Tap(Key.Escape);
        Stage.Advance(0.5);
        // Pressed once more as it has just gone, the key still means that one.
        input.Tap(Key.Escape);
        Assert.Equal("", Open());
    }

    /// <summary>It repeats while it is held: without end the question whether to leave would come and go.</summary>
    [Fact]
    public void A_back_key_that_is_held_closes_one_dialog_and_goes_no_further()
    {
        GameConsole.ActiveGameConsole(true);
        DialogManager.OpenAtOnce<UpdateVersionDialog>();
        Stage.Advance(1);
        // Forty key-downs without a key-up, 0.04 seconds apart, are a key held for 1.6 seconds.
        for (var repeats = 0; repeats < 40; repeats++)
        {
            InputService.Of(Stage).KeyDown(Key.Escape);
            Stage.Advance(0.04);
            Assert.DoesNotContain(DialogManager.Instance.Showing, static dialog => dialog is AndroidBackConfirmDialog);
        }
        Assert.Empty(DialogManager.Instance.Showing);
    }

    /// <summary>The stored moment, and the one that the configuration names in its place.</summary>
    [Theory]
    [InlineData(null, -1, true)]
    [InlineData("0", -1, true)]
    [InlineData("0", 5, false)]
    [InlineData("5", -1, false)]
    [InlineData("9999999999999", -1, true)]
    public void Only_a_real_moment_that_has_passed_deletes_what_is_stored(string? stored, int configured, bool kept)
    {
        // A configured -1 leaves the stored moment in force, so "5" deletes. A configured 5 takes
        // the place of a stored "0" and deletes as well. Nothing stored, a zero or a moment far
        // ahead keeps the key "mine", which stands for all that is stored.
        Configure($"{{'GroupConfig': {{'deleteTime': {configured}}}}}");
        SharedPrefs.SetInt("mine", 1);
        if (stored != null) SharedPrefs.SetString("deleteTime", stored);
        ScreenLoad.DeleteUID();
        Assert.Equal(kept, SharedPrefs.HasKey("mine"));
    }
}
