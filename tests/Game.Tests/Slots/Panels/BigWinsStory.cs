using Support.Sounds;

namespace Game.Tests.Slots.Panels;

/// <summary>One win of each tier, as a player sees and hears it.</summary>
public sealed class BigWinsStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Ear = new Ear() };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.SpinFor(1, 3);
        game.SpinFor(0.4f, 2);
        foreach (var (least, most) in ((float, float)[])[(5, 9.9f), (10, 19.9f), (20, 49), (50, 99), (100, 500)])
            game.SpinFor(least, most);
        var (balance, ear) = (new Balance(), game.Ear!);
        balance.Add(Name, ear);
        Assert.Equal([], balance.Faults());

        // From Mega upwards the dialog hides the reels: until then they show what has won.
        var mega = ear.Sounds.Find(sound => sound.Name == "MegaWin")!;
        var count = ear.Sounds.Find(sound => sound.Name == "RollUp2" && sound.From > mega.From)!;
        Assert.InRange(count.From - mega.From, 1.2, 1.4);
    }
}
