using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Server.Players;

/// <summary>
/// The players' file and its backup. Only what has been found sound is played on, and only that replaces a backup.
/// </summary>
internal sealed class PlayersFile(string folder, Action<string> log)
{
    /// <summary>SQLite's errors for a file that makes no sense, and for one that lacks a part of its end.</summary>
    private const int Unsupported = 1, Damaged = 11, NoDatabase = 26, ShortRead = 522;

    /// <summary>So a first start on a full disk leaves the file.</summary>
    private const string Missing = "it is missing", Empty = "it is empty", Unused = "it holds no players";

    private const string Tables = """
        CREATE TABLE IF NOT EXISTS players (uid TEXT PRIMARY KEY, sid INTEGER NOT NULL UNIQUE, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS digests (uid TEXT PRIMARY KEY, digest INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS logins (type INTEGER NOT NULL, platform TEXT NOT NULL, uid TEXT NOT NULL,
            PRIMARY KEY (type, platform));
        CREATE TABLE IF NOT EXISTS replies (number INTEGER PRIMARY KEY, uid TEXT NOT NULL, id TEXT NOT NULL,
            reply TEXT NOT NULL, UNIQUE (uid, id));
        CREATE INDEX IF NOT EXISTS replies_of ON replies (uid, number);
        CREATE TABLE IF NOT EXISTS orders (id TEXT PRIMARY KEY, uid TEXT NOT NULL, sku TEXT NOT NULL, pid TEXT NOT NULL,
            state TEXT NOT NULL, created INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS orders_of ON orders (uid, state);
        CREATE TABLE IF NOT EXISTS shared (name TEXT PRIMARY KEY, value TEXT NOT NULL);
        -- Nobody searches by these. A damaged value shows by differing from its index.
        CREATE INDEX IF NOT EXISTS logins_check ON logins (uid);
        CREATE INDEX IF NOT EXISTS shared_check ON shared (value);
        """;

    private readonly string file = Path.Combine(folder, "players.db"),
        backup = Path.Combine(folder, "players.backup.db");

    /// <summary>When the backup was made that had to take the file's place; null when none had to.</summary>
    public DateTime? RestoredFrom { get; private set; }

    /// <summary>SQLite checks its pages, not what they hold: a changed digit in a balance shows only by this.</summary>
    public static long Digest(string state) => BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes(state)));

    /// <exception cref="InvalidDataException">The file is damaged and no sound backup exists. Both are left as they
    /// are.</exception>
    public SqliteConnection Open()
    {
        Directory.CreateDirectory(folder);
        Claim();
        // Without a backup nobody has played yet.
        if (FaultOf(file) is { } fault && (File.Exists(backup) || fault is not (Missing or Empty or Unused)))
            Restore(fault);
        var opened = Connect(file);
        try
        {
            // What follows a statement that answers is run too, but its errors are lost.
            Run(opened, "PRAGMA journal_mode = WAL");
            // Kept long, the journal takes spins on a full disk while the game beside it can save nothing.
            Run(opened, "PRAGMA journal_size_limit = 0");
            Run(opened, "PRAGMA synchronous = FULL;" + Tables);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    /// <summary>A backup that can't be made is logged; the game goes on and the last one stays.</summary>
    public void Backup(SqliteConnection connection)
    {
        var fresh = backup + ".new";
        try
        {
            // Removed while the game runs: what the open file still holds is there again at the next start.
            Directory.CreateDirectory(folder);
            File.Delete(fresh);
            using (var copy = Connect(fresh)) connection.BackupDatabase(copy);
            if (FaultOf(fresh) is { } fault) log($"{file} is damaged ({fault}). Its last backup is kept.");
            else File.Move(fresh, backup, overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"No backup of {file} can be made: {e.Message}");
        }
    }

    /// <summary>
    /// SQLite also opens a file that it may only read: it fails at each change, and gives the files beside it the same
    /// right, which would outlast the cause.
    /// </summary>
    private void Claim()
    {
        foreach (var part in new[] { "", "-wal", "-shm" })
        {
            var path = file + part;
            if (!File.Exists(path)) continue;
            try
            {
                File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose();
            }
            catch (UnauthorizedAccessException) when (part == "-shm" || part != "" && new FileInfo(path).Length == 0)
            {
                // Left from such a start. It holds nothing of its own, and SQLite makes it anew.
                File.Delete(path);
            }
        }
    }

    private void Restore(string fault)
    {
        // A full disk shows here, where another try finds everything as it was.
        var fresh = file + ".new";
        // The right to change it isn't taken over: a backup may have been put there that can only be read.
        File.WriteAllBytes(fresh, File.Exists(backup) ? File.ReadAllBytes(backup) : []);
        if (FaultOf(fresh) is { } worse)
            throw new InvalidDataException($"{file} is damaged ({fault}), and so is its backup ({worse}).");
        var aside = Path.Combine(folder, $"players.damaged-{Guid.NewGuid():N}.db");
        if (File.Exists(file)) File.Move(file, aside);
        if (File.Exists(file + "-wal")) File.Move(file + "-wal", aside + "-wal");
        File.Delete(file + "-shm");
        RestoredFrom = File.GetLastWriteTime(backup);
        File.Move(fresh, file);
        log($"{file} is damaged ({fault}); what was there is kept as {aside}. The last backup is used.");
    }

    /// <summary>Null when the file is sound.</summary>
    private static string? FaultOf(string path)
    {
        if (!File.Exists(path)) return Missing;
        if (new FileInfo(path).Length == 0) return Empty;
        try
        {
            using var connection = Connect(path);
            if (Run(connection, "PRAGMA integrity_check") is string said and not "ok") return said;
            if (Run(connection, "SELECT 1 FROM sqlite_schema WHERE name = 'players'") == null) return Unused;
            Run(connection, Tables);
            using var command = connection.CreateCommand();
            command.CommandText = "SELECT state, digest, sid FROM players LEFT JOIN digests USING (uid)";
            using var players = command.ExecuteReader();
            while (players.Read())
            {
                // Files of earlier versions have no digests yet.
                var state = players.GetString(0);
                if (players.IsDBNull(1) ? Json.ParseDict(state) == null : Digest(state) != players.GetInt64(1))
                    return $"player {players.GetInt64(2)} can't be read";
            }
            return null;
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Unsupported or Damaged or NoDatabase
            || e.SqliteExtendedErrorCode == ShortRead)
        {
            return e.Message;
        }
    }

    private static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path,
            Pooling = false }.ToString());
        connection.Open();
        // Shared, it would need a file in memory. Some network drives have none, and on some full disks it ends the
        // program.
        Run(connection, "PRAGMA locking_mode = EXCLUSIVE");
        return connection;
    }

    private static object? Run(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
