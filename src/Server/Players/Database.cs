using Microsoft.Data.Sqlite;

namespace Server.Players;

/// <summary>
/// All players in one SQLite file. Everything a request changes is one transaction, so that the end of the process at
/// any moment leaves either all of it or nothing.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>Answers kept for each player; a client resends within minutes.</summary>
    private const int KeptReplies = 1000;

    private const string Tables = """
        CREATE TABLE IF NOT EXISTS players (uid TEXT PRIMARY KEY, sid INTEGER NOT NULL UNIQUE, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS logins (type INTEGER NOT NULL, platform TEXT NOT NULL, uid TEXT NOT NULL, PRIMARY KEY (type, platform));
        CREATE TABLE IF NOT EXISTS replies (number INTEGER PRIMARY KEY, uid TEXT NOT NULL, id TEXT NOT NULL, reply TEXT NOT NULL, UNIQUE (uid, id));
        CREATE TABLE IF NOT EXISTS orders (id TEXT PRIMARY KEY, uid TEXT NOT NULL, sku TEXT NOT NULL, pid TEXT NOT NULL, state TEXT NOT NULL, created INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS orders_of ON orders (uid, state);
        CREATE TABLE IF NOT EXISTS shared (name TEXT PRIMARY KEY, value TEXT NOT NULL);
        """;

    private readonly SqliteConnection connection;
    private readonly Lock gate = new();
    private readonly Dictionary<string, SqliteCommand> commands = [];
    private SqliteTransaction? transaction;

    public Database(string folder, Action<string> log)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, "players.db");
        var backup = Path.Combine(folder, "players.backup.db");
        try
        {
            connection = Open(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is 11 or 26)
        {
            // Damaged (11) or no database at all (26). It is kept, and the last sound copy takes its place.
            var aside = Path.Combine(folder, $"players.damaged-{Guid.NewGuid():N}.db");
            File.Move(file, aside);
            File.Delete(file + "-wal");
            File.Delete(file + "-shm");
            if (File.Exists(backup)) File.Copy(backup, file);
            log($"{file} is damaged ({e.Message}) and was moved to {aside}. {(File.Exists(file) ? "The last backup is used." : "There is no backup.")}");
            connection = Open(file);
        }
        Backup(backup);
    }

    /// <summary>Runs the work as one transaction; an exception undoes all of it.</summary>
    public T Run<T>(Func<T> work)
    {
        lock (gate)
        {
            if (transaction != null) return work();
            using var begun = connection.BeginTransaction();
            transaction = begun;
            try
            {
                var result = work();
                begun.Commit();
                return result;
            }
            finally
            {
                transaction = null;
            }
        }
    }

    public bool Has(string uid) => Scalar("SELECT 1 FROM players WHERE uid = $0", uid) != null;

    public PlayerState? Load(string uid) =>
        Scalar("SELECT state FROM players WHERE uid = $0", uid) is string state ? new PlayerState(uid, (Dict)Json.Parse(state)!) : null;

    public void Save(PlayerState player) => Execute(
        "INSERT INTO players (uid, sid, state) VALUES ($0, $1, $2) ON CONFLICT (uid) DO UPDATE SET state = excluded.state",
        player.Uid, player.Sid, Json.Write(player.State));

    /// <summary>The ids of all players, oldest first.</summary>
    public string[] Players() => (Scalar("SELECT group_concat(uid) FROM (SELECT uid FROM players ORDER BY sid)") as string)?.Split(',') ?? [];

    public int NextSid() => Convert.ToInt32(Scalar("SELECT coalesce(max(sid), 100000) + 1 FROM players"), null);

    /// <summary>The player behind a device or an account elsewhere.</summary>
    public string? Login(int type, string platform) => Scalar("SELECT uid FROM logins WHERE type = $0 AND platform = $1", type, platform) as string;

    public void SetLogin(int type, string platform, string uid) =>
        Execute("INSERT OR REPLACE INTO logins (type, platform, uid) VALUES ($0, $1, $2)", type, platform, uid);

    public string? Reply(string uid, string id) => Scalar("SELECT reply FROM replies WHERE uid = $0 AND id = $1", uid, id) as string;

    public void SaveReply(string uid, string id, string reply)
    {
        Execute("INSERT INTO replies (uid, id, reply) VALUES ($0, $1, $2)", uid, id, reply);
        Execute("DELETE FROM replies WHERE uid = $0 AND number <= (SELECT max(number) FROM replies) - $1", uid, KeptReplies);
    }

    public void SaveOrder(Order order) => Execute(
        "INSERT INTO orders (id, uid, sku, pid, state, created) VALUES ($0, $1, $2, $3, $4, $5) ON CONFLICT (id) DO UPDATE SET state = excluded.state",
        order.Id, order.Uid, order.Sku, order.Pid, order.State, order.Created);

    public Order? Order(string id) => Orders("id = $0", id).FirstOrDefault();

    public List<Order> OrdersOf(string uid, string state) => Orders("uid = $0 AND state = $1 ORDER BY created, id", uid, state);

    /// <summary>A value that belongs to all players.</summary>
    public string? Shared(string name) => Scalar("SELECT value FROM shared WHERE name = $0", name) as string;

    public void SetShared(string name, string value) => Execute("INSERT OR REPLACE INTO shared (name, value) VALUES ($0, $1)", name, value);

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var command in commands.Values) command.Dispose();
            connection.Dispose();
        }
    }

    private static SqliteConnection Open(string file)
    {
        var opened = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            opened.Open();
            using var command = opened.CreateCommand();
            command.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA quick_check;";
            using (var reader = command.ExecuteReader())
            {
                var sound = "";
                do
                {
                    while (reader.Read()) sound = reader.GetString(0);
                } while (reader.NextResult());
                if (sound != "ok") throw new SqliteException(sound, 11);
            }
            command.CommandText = Tables;
            command.ExecuteNonQuery();
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    private void Backup(string file)
    {
        var fresh = file + ".new";
        File.Delete(fresh);
        using (var copy = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = fresh, Pooling = false }.ToString()))
        {
            copy.Open();
            connection.BackupDatabase(copy);
        }
        File.Move(fresh, file, overwrite: true);
    }

    private List<Order> Orders(string condition, params object[] values)
    {
        lock (gate)
        {
            using var reader = Command("SELECT id, uid, sku, pid, state, created FROM orders WHERE " + condition, values).ExecuteReader();
            var found = new List<Order>();
            while (reader.Read())
                found.Add(new Order(reader.GetString(0), reader.GetString(1), reader.GetString(2), reader.GetString(3), reader.GetString(4), reader.GetInt64(5)));
            return found;
        }
    }

    private object? Scalar(string sql, params object[] values)
    {
        lock (gate) return Command(sql, values).ExecuteScalar();
    }

    private void Execute(string sql, params object[] values)
    {
        lock (gate) Command(sql, values).ExecuteNonQuery();
    }

    /// <summary>Statements are few and fixed, so each is prepared once. Values only ever travel as parameters.</summary>
    private SqliteCommand Command(string sql, object[] values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 0; i < values.Length; i++) command.Parameters.Add(new SqliteParameter("$" + i, null));
            commands[sql] = command;
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        command.Transaction = transaction;
        return command;
    }
}
