/*
 * Tests the server against what goes wrong around it: lost or repeated messages, a killed process,
 * damaged, missing or read-only files, impossible numbers and foreign requests. Most tests run a
 * TestServer in this process, and its Restart takes an action that harms the files on the way. The
 * kill test starts the real program through Launch and finds its address with ReadPort. In nearly
 * every case a new signup shows what the server has really kept, since that is what counts.
 */
using System.Text;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Game.Data;
using Microsoft.Data.Sqlite;
using Server.Players;

namespace Server.Tests;

public partial class FaultTests
{
    /// <summary>
    /// Under this user id, file modes bind even when the tests are run by the administrator.
    /// </summary>
    private const int Nobody = 65534;

    [Fact]
    public void Every_change_counts_once_through_lost_late_doubled_and_broken_replies_and_restarts()
    {
        using var server = new TestServer();
        var chance = new Random(5);
        using var client = new TestClient(server.Live);
        client.Signup();
        var expected = client.Coins;
        // Set only after the signup, which isn't resent and so needs a sound network.
        server.Live.Faults = TestServer.Bad(5, oneIn: 2);

        for (var i = 0; i < 100; i++)
        {
            // Chosen outside the resent action, so that each attempt carries the same id and the
            // same sum.
            var coins = chance.Next(-5000, 10000);
            expected += coins;
            Resend(() => client.Change("GiveCoins", coins, id: $"change-{i}"));
            if (i % 25 != 24) continue;
            // The faults are carried over by hand to the server that runs after the restart. This
            // happens four times, after changes 24, 49, 74 and 99.
            var network = server.Live.Faults;
            server.Restart();
            server.Live.Faults = network;
        }

        // With a sound network again, the signup brings the server's own total.
        server.Live.Faults = null;
        client.Signup();
        Assert.Equal(expected, client.Coins);
    }

    [Fact]
    public void Killing_the_process_loses_no_coin_that_was_answered()
    {
        using var content = new TestServer();
        var data = Directory.CreateTempSubdirectory("server-kill-").FullName;
        try
        {
            var expected = 0L;
            // Three processes use the same data folder in turn. Each must begin with the coins
            // that the one before it had last confirmed.
            for (var life = 0; life < 3; life++)
            {
                using var process = Launch(data);
                var port = ReadPort(process);
                using var client = new TestClient($"http://127.0.0.1:{port}/", ReadKey());
                client.Signup();
                if (life > 0) Assert.Equal(expected, client.Coins);
                // The ids contain the life as well, since a repeated id would be taken for a
                // resend and not count.
                for (var i = 0; i < 5; i++) client.Change("GiveCoins", 1000 + i, id: $"{life}-{i}");
                expected = client.Coins;
                // Kill gives the program no chance to save. Waiting for its end makes sure it has
                // let go of the files before the next one opens them.
                process.Kill();
                process.WaitForExit();
            }
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    [Theory]
    [InlineData("no database")]
    [InlineData("empty")]
    [InlineData("missing")]
    [InlineData("one digit")]
    [InlineData("removed in play")]
    public void A_damaged_players_file_gives_way_to_the_backup_of_the_last_end(string damage)
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        // Brings the coins to exactly 7654321, a number that can be found in the file's bytes.
        client.Change("GiveCoins", 7654321 - client.Coins);
        var file = Path.Combine(server.DataFolder, "players.db");
        if (damage == "removed in play")
        {
            // Windows keeps what is open.
            if (OperatingSystem.IsWindows()) return;
            Directory.Delete(server.DataFolder, recursive: true);
        }
        server.Restart(() =>
        {
            if (!File.Exists(file)) return;
            // Latin1 turns each byte into one character and back, so the database stays intact but
            // for the intended damage. "one digit" keeps the length and leaves a believable but
            // wrong sum, 1654321, which must be noticed as well. Other cases get 9000 letters, and
            // "missing" then deletes the file.
            var text = File.ReadAllText(file, Encoding.Latin1);
            File.WriteAllText(file, damage switch { "empty" => "", "one digit" => text.Replace("7654321", "1654321"),
                _ => new('x', 9000) }, Encoding.Latin1);
            if (damage == "missing") File.Delete(file);
        });

        using var again = new TestClient(server.Live);
        again.Signup();
        Assert.Equal((client.Uid, 7654321), (again.Uid, again.Coins));
        Assert.NotNull(server.Live.RestoredFrom);
        // A damaged file is set aside under a new name. Where the file was gone, there is nothing
        // to set aside.
        Assert.Equal(damage is "missing" or "removed in play" ? 0 : 1,
            Directory.GetFiles(server.DataFolder, "players.damaged-*.db").Length);
    }

    [Fact]
    public void A_first_start_that_ran_out_of_room_hinders_no_later_one()
    {
        using var server = new TestServer();
        server.Restart(() =>
        {
            // Afterwards there is a database in WAL mode without a single table, and no backup. It
            // must count as a first start and not as damage, so RestoredFrom stays null. Without
            // pooling, the connection really closes the file before the server opens it.
            Array.ForEach(Directory.GetFiles(server.DataFolder, "players*"), File.Delete);
            using var begun = new SqliteConnection(
                $"Data Source={Path.Combine(server.DataFolder, "players.db")};Pooling=False");
            begun.Open();
            new SqliteCommand("PRAGMA journal_mode = WAL", begun).ExecuteNonQuery();
        });
        using var client = new TestClient(server.Live);
        client.Signup();
        Assert.Null(server.Live.RestoredFrom);
    }

    [Fact]
    public void A_file_that_could_not_be_written_hinders_no_start_once_it_can()
    {
        if (!OperatingSystem.IsLinux()) return;
        // No right keeps the system's administrator from writing.
        var self = SetFileUser(Nobody);
        var folder = Directory.CreateTempSubdirectory("players-").FullName;
        try
        {
            using (var first = Open()) first.SetShared("coins", "7");
            var file = Path.Combine(folder, "players.db");
            File.SetUnixFileMode(file, UnixFileMode.UserRead);
            Assert.ThrowsAny<SystemException>(() => Open());
            // A failed start must leave no such file, as it could hinder the next one.
            Assert.False(File.Exists(file + "-shm"));

            // Left by a start that hasn't looked first.
            foreach (var part in new[] { "-wal", "-shm" })
            {
                File.WriteAllText(file + part, "");
                File.SetUnixFileMode(file + part, UnixFileMode.UserRead);
            }
            // The database can be written again, but the empty files beside it can't. Opening must
            // cope with them, find the old value and take a new one.
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
            using var again = Open();
            Assert.Equal("7", again.Shared("coins"));
            again.SetShared("coins", "8");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
            _ = SetFileUser(self);
        }

        Database Open() => new(folder, static _ => { });
    }

    [Fact]
    public void Play_is_backed_up_as_it_goes_and_two_damaged_files_are_left_alone()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        // Six minutes later a single change is enough to bring the backup up to date, without a
        // stop of the server.
        server.Clock.Advance(TimeSpan.FromMinutes(6));
        client.Change("GiveCoins", 7654321 - client.Coins);
        Assert.Contains("7654321",
            File.ReadAllText(Path.Combine(server.DataFolder, "players.backup.db"), Encoding.Latin1));
        // On some full disks a change of that file in memory ends the program.
        Assert.Empty(Directory.GetFiles(server.DataFolder, "*-shm"));

        string[] Files() => Directory.GetFiles(server.DataFolder, "players*.db");
        // Both the saved game and its backup are overwritten, so the start has to fail. Exactly
        // two files of 9000 bytes afterwards mean that none was replaced, set aside or newly made.
        Assert.Throws<InvalidDataException>(() =>
            server.Restart(() => Array.ForEach(Files(), file => File.WriteAllText(file, new('x', 9000)))));
        Assert.Equal([9000, 9000], Files().Select(file => new FileInfo(file).Length));
    }

    [Fact]
    public void A_resend_counts_once_however_much_anybody_has_played_since()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        using var other = new TestClient(server.Live, "device-2");
        client.Signup();
        other.Signup();
        client.Change("GiveCoins", 5000, id: "first");
        var coins = client.Coins;
        // 1050 changes by another player and then 50 by this one lie between the first sending and
        // the resend. The server must still know the id and answer without an error or a second
        // payment.
        for (var i = 0; i < 1100; i++) (i < 1050 ? other : client).Change("otherSpin", id: $"{i}");
        Assert.False(client.Change("GiveCoins", 5000, id: "first").ContainsKey("error"));
        client.Signup();
        Assert.Equal(coins, client.Coins);
    }

    [Fact]
    public void Numbers_that_no_game_sends_are_refused_and_change_nothing()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        // With this many coins, adding long.MaxValue would overflow. A bet of everything the
        // player has is refused too.
        client.Change("GiveCoins", 999_000_000_000_000);
        var coins = client.Coins;
        Dict[] replies =
        [
            client.Spin(1000, long.MaxValue), client.Spin(coins, 0), client.Change("GiveCoins", long.MaxValue),
            client.Change("GiveCoins", long.MinValue),
            client.Post("signup", "SlotSignup", new Dict { ["accountInfo"] = new Dict { ["accountType"] = "abc" } }),
        ];
        Assert.All(replies, reply => Assert.NotNull(reply["error"]));
        client.Signup();
        Assert.Equal(coins, client.Coins);
    }

    [Fact]
    public void A_letter_that_cannot_be_read_is_refused()
    {
        using var server = new TestServer();
        // A letter under a wrong key fails as an HTTP error. A change before any signup is
        // readable, so it gets a normal reply with an error in it.
        using var stranger = new TestClient(server.Live.Url, "another key");
        Assert.Throws<HttpRequestException>(() => stranger.Signup());
        using var client = new TestClient(server.Live);
        Assert.NotNull(client.Change("GiveCoins", 5)["error"]);
        Assert.Throws<HttpRequestException>(() => client.Post("nowhere", "Nothing", new Dict()));
    }

    [Theory]
    [InlineData("Origin", "http://example.com", 10, HttpStatusCode.Forbidden)]
    [InlineData("Host", "example.com", 10, HttpStatusCode.Forbidden)]
    [InlineData("Accept", "*/*", 1 << 20, HttpStatusCode.RequestEntityTooLarge)]
    public async Task Web_pages_and_floods_are_refused(string header, string value, int length, HttpStatusCode answer)
    {
        using var server = new TestServer();
        using var browser = new HttpClient();
        // A Host header set here replaces the usual one, while the connection still goes to the
        // server. Accept is harmless, so in that case only the 1,048,576 characters of the body
        // cause the refusal.
        browser.DefaultRequestHeaders.Add(header, value);
        using var text = new StringContent(new('x', length));
        using var response = await browser.PostAsync(server.Live.Url + "signup", text);
        Assert.Equal(answer, response.StatusCode);
    }

    /// <summary>Whose rights count when this thread opens a file. Only the administrator can change it.</summary>
    [LibraryImport("libc", EntryPoint = "setfsuid")]
    private static partial int SetFileUser(int user);

    /// <summary>
    /// Sends until a reply arrives, so the action must use a fixed id. The exceptions listed stand
    /// for a lost or unreadable reply. The limit applies to them all: the first 50 failures are
    /// swallowed, the next one is thrown. A failed assertion isn't among them and gets out at once.
    /// </summary>
    private static void Resend(Action send)
    {
        for (var attempt = 0; ; attempt++)
        {
            try
            {
                send();
                return;
            }
            catch (Exception e)
                when (attempt < 50 && e is HttpRequestException or IOException or FormatException or SocketException)
            {
            }
        }
    }

    private static string ReadKey() => DictionaryUtil.GetDictStringByKey(
        Json.ParseDict(File.ReadAllText(Path.Combine(TestServer.Root, "content", "settings.json"))), "MD5Key");

    /// <summary>
    /// Port 0 lets the system choose a free port, so runs don't collide. The output is redirected
    /// because ReadPort learns the chosen port from it.
    /// </summary>
    private static Process Launch(string data)
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true };
        foreach (var argument in new[]
        {
            typeof(LocalServer).Assembly.Location, "--data", data, "--content",
            Path.Combine(TestServer.Root, "content"), "--push-port", "0", "--port", "0",
        }) start.ArgumentList.Add(argument);
        return Process.Start(start)!;
    }

    private static int ReadPort(Process process)
    {
        var line = process.StandardOutput.ReadLine()
            ?? throw new InvalidOperationException("The server ended at once.");
        return new Uri(line.Split(' ')[1].TrimEnd(',')).Port;
    }
}
