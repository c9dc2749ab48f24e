using Game.Audio;

namespace Events.Tests.Windows;

/// <summary>A player opens a window with a tune of its own while a machine plays another than its usual one.</summary>
public sealed class WindowTuneTests
{
    static string Heard => string.Join(' ', AudioManager.Instance.MusicAudioSourceQueue
        .Where(static player => player is { Playing: true, Volume: > 0 }).Select(static player => player.Clip!.Name));

    /// <param name="left">Free spins; behind the last one, their end waits for the window.</param>
    [Theory]
    [InlineData(5, "Background_FreeSpin")]
    [InlineData(0, "Background_BaseGame")]
    public void Its_tune_is_heard_alone_and_then_the_machines(int left, string then) =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["BrixaCardGame"] }, game =>
    {
        game.Enter();
        game.SpinUntil(() => game.Dialogs.Count == 0
            && game.Machine is { IsInFreeSpin: true, spinning: true } machine && machine.leftFreespinTime == left);
        game.Click("SlotBrixaCardButton");
        game.Wait(8);
        Assert.Equal("card_background", Heard);
        game.CloseDialogs();
        Assert.Equal(then, Heard);
    });
}
