/*
 * Runs the real program on a virtual screen and lets the system get in its way: unwritable
 * folders, unreadable or damaged files, a moved or minimised window, and input that comes faster
 * than frames. Each test gets its own folder and its own Xvfb, since xUnit makes a new instance
 * for each. It first reads the display's number, then starts a Player there. Player gives the game
 * commands and reads its texts, while Mouse sends input through the X server, as a person's would
 * come.
 */
using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>The program against what the computer does to it.</summary>
public sealed class ComputerTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("computer-tests").FullName;

    /// <summary>
    /// With -displayfd 1, Xvfb chooses a free display itself and writes its number to standard
    /// output once it is ready. Reading that line therefore also waits for the screen.
    /// </summary>
    readonly Process _screen = Process.Start(new ProcessStartInfo("Xvfb",
        "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp -noreset")
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
    })!;

    public void Dispose()
    {
        // The folder goes last; by then the test's own "using" has disposed of the player that
        // worked in it.
        _screen.Kill();
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_first_start_that_can_keep_nothing_says_so_and_goes_on_when_there_is_room()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        // A plain file takes the name "Res", so no folder of that name can be made.
        var files = Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "game")).FullName, "Res");
        File.WriteAllText(files, "No folder can be made here");
        using var player = new Player(_folder, display, []);
        // The first round accepts the dialog with the obstacle still there, which must bring the
        // dialog back. The second clears it away before the tap, after which the lobby must open.
        for (var tries = 0; tries < 2; tries++)
        {
            player.Do("wait 60 TroubleDialog");
            Assert.Contains("can’t be saved", player.Do("text TroubleDialog/ContentPanel/Text"));
            if (tries == 1) File.Delete(files);
            player.Click("TroubleDialog/ContentPanel/BtnAccept");
            // On a busy computer the old dialog takes its time to go.
            player.Do("wait 3");
        }
        player.EnterLobby();
        player.Close();
    }

    [Fact]
    public void A_game_that_cannot_be_read_is_waited_for_and_no_new_one_takes_its_place()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        using (var player = new Player(_folder, display, []))
        {
            player.EnterLobby();
            player.Do("setup coins 7654321");
            player.Close();
        }
        var file = Path.Combine(_folder, "game", "preferences.json");
        // The saved game is kept aside, so that it can come back whole in the second round.
        File.Move(file, file + ".away");
        // Leads to itself: unlike a right, that stops the system's administrator too.
        File.CreateSymbolicLink(file, file);
        using var again = new Player(_folder, display, []);
        for (var tries = 0; tries < 2; tries++)
        {
            again.Do("wait 60 TroubleDialog");
            // The link still holds the name, so the move has to overwrite it.
            if (tries == 1) File.Move(file + ".away", file, overwrite: true);
            again.Click("TroubleDialog/ContentPanel/BtnAccept");
            again.Do("wait 3");
        }
        again.EnterLobby();
        // The odd sum set in the first run shows that the old game was read, and not a new one
        // begun.
        again.Until(() => again.Number("TopBar/Middle/Coins/Text") == 7654321, "Another player's coins show");
        again.Close();
    }

    [Fact]
    public void It_tells_of_damaged_files_takes_the_shortest_tap_and_ends_when_the_system_asks()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        var server = Directory.CreateDirectory(Path.Combine(_folder, "server")).FullName;
        // Both the database and its backup are spoilt, so that neither can stand in for the other.
        foreach (var name in new[] { "players.db", "players.backup.db" })
            File.WriteAllText(Path.Combine(server, name), new('x', 9000));
        using var player = new Player(_folder, display, []);
        player.Do("wait 60 TroubleDialog");
        Assert.Contains("damaged", player.Do("text TroubleDialog/ContentPanel/Text"));

        Directory.Delete(server, recursive: true);
        player.Do("wait 1");
        // The answer holds the two coordinates in the form that xdotool's mousemove takes.
        var place = player.Do("where TroubleDialog/ContentPanel/BtnAccept");
        Mouse(display, $"mousemove {place}");
        player.Do("wait 1");
        // The pointer has gone on before the game looks.
        Mouse(display, "mousedown 1 mouseup 1 mousemove 9 9");
        // The login appears only if the tap on the button was counted, though press, release and
        // moving away came in one go.
        player.Do("wait 60 LoginPanel/GuestButton");
        player.Terminate();
    }

    [Fact]
    public void What_is_clicked_elsewhere_while_the_window_is_minimised_or_to_move_it_is_no_tap()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        using var player = new Player(_folder, display, []);
        player.Do("wait 60 LoginPanel/GuestButton");
        player.Do("wait 2");
        Mouse(display, $"mousemove {player.Do("where LoginPanel/GuestButton")}");
        // The search prints one window number to a line; the first is taken.
        var id = Mouse(display, "search --name Brixa").Split('\n')[0];
        var window = new XWindow(display, nint.Parse(id));

        // As when it closes another window or fills this one.
        Mouse(display, $"windowmove --sync {id} 1400 0 sleep 1 mousedown 1 mouseup 1 windowmove {id} 0 0");
        player.Do("wait 4");
        // The login button still being there means that no tap was counted, as one would have led
        // on to the lobby.
        Assert.True(player.Sees("LoginPanel/GuestButton"), "The game took the tap that brought it below the pointer");

        window.Minimise();
        player.Do("wait 1");
        // Two clicks, because the first might only wake something up. They fall where the button
        // was before the window was minimised.
        Mouse(display, "mousedown 1 sleep 0.1 mouseup 1 sleep 0.2 mousedown 1 sleep 0.1 mouseup 1");
        player.Do("wait 1");
        window.Restore();
        player.Do("wait 4");
        Assert.True(player.Sees("LoginPanel/GuestButton"), "The game took a click that wasn't for it");

        window.TakeAltPresses();
        Mouse(display, "keydown alt mousedown 1 sleep 0.5 mouseup 1 keyup alt");
        player.Do("wait 4");
        Assert.True(player.Sees("LoginPanel/GuestButton"), "The game took the click that moves its window");

        // The pointer has left the window before the game looks.
        Mouse(display, $"mousedown 1 mouseup 1 windowmove {id} 1400 0");
        // The counterpart to the checks above: this tap was meant for the button, so the lobby has
        // to come.
        player.Do("wait 30 LobbyCardScrollItem/FantailGala");
        player.Close();
    }

    /// <param name="button">5 is a turn down, 7 one to the right. Both show what comes next.</param>
    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    public void A_quick_turn_of_the_wheel_leads_as_far_as_a_slow_one(int button)
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        using var player = new Player(_folder, display, []);
        player.EnterLobby();
        // Input is sent only when the loading panel no longer lies over the list.
        player.Until(() => !player.Sees("Kept/LoadPanel"), "The lobby stays covered");
        Mouse(display, "mousemove 800 300");
        var start = Place();
        // The two turns are a millisecond apart, so they can fall into one frame.
        Mouse(display, $"click --repeat 2 --delay 1 {button}");
        // On a busy computer the list takes its time to begin and to come to rest.
        var (last, place) = (start, Place());
        // Waits for the list to leave its start and then for two equal readings, but for no more
        // than 40 rounds of half a second. Equal readings alone would also fit a list that hasn't
        // begun to move.
        for (var waits = 0; waits < 40 && (place == start || place != last); waits++)
        {
            player.Do("wait 0.5");
            (last, place) = (place, Place());
        }
        // Each turn has to move the list by 272, so two make 544, give or take 2. The card goes to
        // the left, hence start minus place.
        Assert.Equal(2 * 272, start - place, 2.0);
        player.Close();

        // Only the horizontal coordinate counts, the first of the two in the answer.
        double Place() => double.Parse(player.Do("where LobbyCardScrollItem/FantailGala").Split(' ')[0]);
    }

    [Fact]
    public void Taps_that_long_frames_have_swallowed_count_where_they_were_made()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        using var player = new Player(_folder, display, []);
        player.EnterLobby();
        player.Click("LobbyCardScrollItem/FantailGala");
        player.Do("wait 30 BottomBar/BtnMore");
        player.Do("wait 3");
        var (more, less) = (player.Do("where BottomBar/BtnMore"), player.Do("where BottomBar/BtnLess"));
        Assert.Equal("1,000", player.Do("text BottomBar/Bet/Text"));
        // The clicks are made while the game is halted, so they pile up and wait for it.
        player.Halt(() => Mouse(display, $"mousemove {more} click --repeat 5 --delay 1 1"));
        // A frame or two: most of them are still to come.
        player.Do("wait 0.02");
        // The pointer is now on the other button while earlier taps may still be waiting. Were
        // those counted at its new place, the bet would come out differently.
        player.Halt(() => Mouse(display, $"mousemove {less} click --repeat 2 --delay 1 1"));
        // One tap a frame, and a busy computer's are long.
        player.Do("wait 5");
        Assert.Equal("5,000", player.Do("text BottomBar/Bet/Text"));
        player.Close();
    }

    [Fact]
    public void What_is_typed_within_one_frame_keeps_its_order()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        using var player = new Player(_folder, display, []);
        BeginName(player);
        // Some desktops keep to themselves that their own key was let go.
        Mouse(display, "keydown Super_L");
        // "os", then R at the front gives "Ros", and a at the end "Rosa". The last Home puts the
        // next letter in front.
        Mouse(display, "key --delay 1 o s Home R End a Home");
        player.Do("wait 0.3");
        // A shift that goes down in one frame and up in that of the next key.
        Mouse(display, "keydown shift key a");
        player.Do("wait 0.3");
        // The shifted a has made it "ARosa"; s at the end gives "ARosas", and Return confirms the
        // name.
        Mouse(display, "keyup shift key --delay 1 End s Return");
        player.Do("wait 1");
        Assert.Equal("ARosas", player.Do("text InputField/Placeholder"));
        player.Close();
    }

    [Fact]
    public void Text_is_copied_by_the_key_with_that_letter_wherever_it_lies()
    {
        var display = ":" + _screen.StandardOutput.ReadLine();
        // Under this layout the letters lie on other keys than on the common one. It is waited
        // for, so that the game starts with it in place.
        Process.Start("setxkbmap", ["-display", display, "us", "dvorak"]).WaitForExit();
        using var player = new Player(_folder, display, []);
        BeginName(player);
        // Selects and copies "rosa"; End drops the selection, so the paste is added to the text
        // instead of replacing it, which gives "rosarosa".
        foreach (var keys in new[] { "r o s a", "ctrl+a", "ctrl+c", "End", "ctrl+v", "Return" })
        {
            Mouse(display, $"key --delay 50 {keys}");
            player.Do("wait 0.3");
        }
        Assert.Equal("rosarosa", player.Do("text InputField/Placeholder"));
        player.Close();
    }

    /// <summary>The field for the player's name takes what is typed.</summary>
    static void BeginName(Player player)
    {
        player.EnterLobby();
        player.Do("wait 3");
        player.Click("BtnAvatar");
        player.Do("wait 30 DetailPanel/BtnEdit");
        player.Do("wait 1");
        player.Do("click DetailPanel/BtnEdit");
        player.Do("wait 1.5");
        player.Do("click ContentPanel/InputField");
        player.Do("wait 0.5");
    }

    /// <summary>
    /// Reading to the end returns when xdotool closes its output, so its input has normally been
    /// sent before the test goes on.
    /// </summary>
    static string Mouse(string display, string words)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", words)
            { Environment = { ["DISPLAY"] = display }, RedirectStandardOutput = true })!;
        return tool.StandardOutput.ReadToEnd();
    }
}
