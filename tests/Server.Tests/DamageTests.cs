/*
 * Damages the SQLite file of saved players and checks that the player's coins and later changes
 * survive. The first test makes 300 damaged copies of a stopped server's players.db and opens each
 * through PlayersFile with an intact backup beside it. The second spoils the stored replies while
 * the server restarts. Both use Run for plain SQL on the opened file.
 */
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using Server.Players;

namespace Server.Tests;

/// <summary>What a worn disk does to the saved game.</summary>
public class DamageTests
{
    [Fact]
    public void A_saved_game_survives_wrong_bits_empty_sectors_and_a_missing_end()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        client.Change("GiveCoins", 1000, id: "change");
        server.Live.Stop();
        var saved = File.ReadAllBytes(Path.Combine(server.DataFolder, "players.db"));
        // The player's id stands in tables and in their indexes.
        var ids = Regex.Matches(Encoding.Latin1.GetString(saved), client.Uid);

        var (chance, restored) = (new Random(1), 0);
        for (var copies = 0; copies < 300; copies++)
        {
            var damaged = saved.ToArray();
            var at = chance.Next(saved.Length);
            // Every fourth copy is hit inside the player's id. Latin1 makes one character of each
            // byte, so an index in the text is also an offset in the file.
            if (copies % 4 == 0) at = ids[chance.Next(ids.Count)].Index + chance.Next(client.Uid.Length);
            // Copies 0 and 1 of each four get one flipped bit, copy 2 an empty sector, copy 3 a
            // cut end. For the sector, 1300 is rounded down to 1024, and bytes 1024 to 1535 are
            // cleared.
            if (copies % 4 < 2) damaged[at] ^= (byte)(1 << chance.Next(8));
            else if (copies % 4 == 2) damaged.AsSpan(at / 512 * 512, 512).Clear();
            else damaged = damaged[..at];
            File.WriteAllBytes(Path.Combine(server.DataFolder, "players.db"), damaged);
            File.WriteAllBytes(Path.Combine(server.DataFolder, "players.backup.db"), saved);

            var file = new PlayersFile(server.DataFolder, static _ => { });
            using var opened = file.Open();
            var coins = Run(opened, "SELECT state ->> '$.player.coin' FROM logins JOIN players USING (uid)");
            Assert.True(client.Coins.Equals(coins), $"Copy {copies}, damaged at {at}, has {coins} coins");
            if (file.RestoredFrom != null) restored++;
        }
        // At least 100 copies must have needed the backup, and at least one must have opened
        // without it.
        Assert.InRange(restored, 100, 299);
    }

    [Fact]
    public void An_old_answer_that_is_damaged_stops_no_later_one()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        for (var i = 0; i < 41; i++) client.Change("GiveCoins", 1000, id: $"change-{i}");
        server.Restart(() =>
        {
            using var opened = new PlayersFile(server.DataFolder, static _ => { }).Open();
            // Without its colons a stored reply is no longer valid JSON.
            Run(opened, "UPDATE replies SET reply = replace(reply, ':', ';')");
        });
        Assert.False(client.Change("GiveCoins", 1000, id: "next").ContainsKey("error"));
    }

    private static object? Run(SqliteConnection connection, string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        return command.ExecuteScalar();
    }
}
