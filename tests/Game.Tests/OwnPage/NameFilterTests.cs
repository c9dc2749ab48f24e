/*
 * Checks the name filter twice: directly, with a word list for each case, and through the edit
 * window, where a refused name must leave the window open for another try.
 */
using Game.Profile;

namespace Game.Tests.OwnPage;

public sealed class NameFilterTests
{
    [Fact]
    public void Listed_words_and_foreign_characters_become_stars() => PlayedGame.Run(Seat.Newcomer, _ =>
    {
        (string Lexicon, string Typed, string Shown)[] cases =
        [
            ("bad,worse", "BadGuy", "***Guy"), ("Bad", "Bad bad", "Bad bad"), ("ab", "abb abx", "*** **x"),
            ("ab,abc", "abc", "**c"), (",,", "José \"a|b\"\t{~}", "Jos* *a*b**{~}"), ("", "\U0001F600°", "**°"),
        ];
        // Typed text is matched without regard to case, but a listed "Bad" matches nothing. A
        // repeated last letter goes too ("abb" becomes "***"), empty words are ignored, and an
        // emoji gives two stars because it is two chars.
        foreach (var (lexicon, typed, shown) in cases)
        {
            ShieldLexiconManager.Instance.InitFilter(lexicon.Split(','));
            Assert.Equal(shown, ShieldLexiconManager.Instance.Clean(typed));
        }
    });

    [Fact]
    public void A_refused_name_keeps_the_window_open() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        const string edit = "PersonalDetailEditDialog/ContentPanel/";
        game.Click("BtnAvatar");
        game.Click("DetailPanel/BtnEdit");
        game.Meet("PersonalDetailEditDialog");
        // The trailing space gets this name refused.
        game.Type(edit + "InputField", "Ann ");
        game.Click(edit + "BtnConfirm");
        game.Wait(1);
        Assert.Equal("Enter text...", game.Text(edit + "InputField/Placeholder"));
        game.Type(edit + "InputField", "Ann");
        game.Click(edit + "BtnConfirm");
        game.Until(() => game.Text("DetailPanel/Name") == "Ann");
    });
}
