using Microsoft.Data.Sqlite;

namespace Server.Players;

/// <summary>
/// All players in one SQLite file. Everything a request changes is one transaction, so that the end of the process at
/// any moment leaves either all of it or nothing.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>
    /// Requests remembered for each player. A resend is nearly always of one of the last few: those keep their whole
    /// answer, the others only the player's record.
    /// </summary>
    private const int KeptReplies = 1000, WholeReplies = 40;

    private const string Time = "changed";

    private static readonly TimeSpan BackupPause = TimeSpan.FromMinutes(5);

    private readonly PlayersFile file;
    private readonly SqliteConnection connection;
    private readonly Lock gate = new();
    private readonly Dictionary<string, SqliteCommand> commands = [];
    private SqliteTransaction? transaction;
    private DateTimeOffset backedUp;
    private bool erased;

    public Database(string folder, Action<string> log, TimeProvider? computer = null, TimeSpan zone = default)
    {
        file = new PlayersFile(folder, log);
        connection = file.Open();
        Clock = new SteadyTime(computer ?? TimeProvider.System, Shared(Time), zone);
        Backup();
    }

    /// <inheritdoc cref="PlayersFile.RestoredFrom"/>
    public DateTime? RestoredFrom => file.RestoredFrom;

    /// <summary>It is saved with the players, and so never goes back behind what they have seen.</summary>
    public SteadyTime Clock { get; }

    /// <summary>The disk is full, or takes no change for another reason.</summary>
    public static bool IsRefused(Exception e) => e is SqliteException
        { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_IOERR };

    /// <summary>Happens by itself at the start, at the end and every few minutes of play.</summary>
    public void Backup()
    {
        lock (gate)
        {
            backedUp = Clock.GetUtcNow();
            file.Backup(connection);
        }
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
                if (erased) Scrub();
                else if (Clock.GetUtcNow() - backedUp > BackupPause) Backup();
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
        Scalar("SELECT state FROM players WHERE uid = $0", uid) is string state
            ? new PlayerState(uid, (Dict)Json.Parse(state)!) : null;

    public void Save(PlayerState player) => Run(() =>
    {
        var state = Json.Write(player.State);
        Execute("INSERT INTO players (uid, sid, state) VALUES ($0, $1, $2) "
            + "ON CONFLICT (uid) DO UPDATE SET state = excluded.state", player.Uid, player.Sid, state);
        Execute("INSERT OR REPLACE INTO digests (uid, digest) VALUES ($0, $1)", player.Uid, PlayersFile.Digest(state));
        SetShared(Time, Clock.Kept);
        return true;
    });

    /// <summary>
    /// Takes all of a player away. When the transaction ends, neither the file nor its backup holds a trace.
    /// </summary>
    public void Erase(string uid) => Run(() =>
    {
        foreach (var table in new[] { "players", "digests", "logins", "replies", "orders" })
            Execute($"DELETE FROM {table} WHERE uid = $0", uid);
        return erased = true;
    });

    /// <summary>The ids of all players, oldest first.</summary>
    public string[] Players() =>
        (Scalar("SELECT group_concat(uid) FROM (SELECT uid FROM players ORDER BY sid)") as string)?.Split(',') ?? [];

    public int NextSid() => Convert.ToInt32(Scalar("SELECT coalesce(max(sid), 100000) + 1 FROM players"), null);

    /// <summary>The player behind a device or an account elsewhere.</summary>
    public string? Login(int type, string platform) =>
        Scalar("SELECT uid FROM logins WHERE type = $0 AND platform = $1", type, platform) as string;

    public void SetLogin(int type, string platform, string uid) =>
        Execute("INSERT OR REPLACE INTO logins (type, platform, uid) VALUES ($0, $1, $2)", type, platform, uid);

    public string? Reply(string uid, string id) =>
        Scalar("SELECT reply FROM replies WHERE uid = $0 AND id = $1", uid, id) as string;

    public void SaveReply(string uid, string id, string reply)
    {
        Execute("INSERT INTO replies (uid, id, reply) VALUES ($0, $1, $2)", uid, id, reply);
        const string older = "(SELECT number FROM replies WHERE uid = $0 ORDER BY number DESC LIMIT 1 OFFSET $1)";
        // One that the disk has damaged must not stop all that come after it.
        Execute("UPDATE replies SET reply = json_object('player', reply ->> 'player') "
            + $"WHERE number = {older} AND json_valid(reply)", uid, WholeReplies);
        Execute($"DELETE FROM replies WHERE uid = $0 AND number <= {older}", uid, KeptReplies);
    }

    public void SaveOrder(Order order) => Execute(
        "INSERT INTO orders (id, uid, sku, pid, state, created) VALUES ($0, $1, $2, $3, $4, $5) "
            + "ON CONFLICT (id) DO UPDATE SET state = excluded.state",
        order.Id, order.Uid, order.Sku, order.Pid, order.State, order.Created);

    public Order? Order(string id) => Orders("id = $0", id).FirstOrDefault();

    public List<Order> OrdersOf(string uid, string state) =>
        Orders("uid = $0 AND state = $1 ORDER BY created, rowid", uid, state);

    /// <summary>A value that belongs to all players.</summary>
    public string? Shared(string name) => Scalar("SELECT value FROM shared WHERE name = $0", name) as string;

    public void SetShared(string name, string value) =>
        Execute("INSERT OR REPLACE INTO shared (name, value) VALUES ($0, $1)", name, value);

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var command in commands.Values) command.Dispose();
            Backup();
            connection.Dispose();
        }
    }

    /// <summary>Deleted rows stay readable in free pages and in the journal until these are written anew.</summary>
    private void Scrub()
    {
        erased = false;
        using var command = connection.CreateCommand();
        command.CommandText = "VACUUM; PRAGMA wal_checkpoint(TRUNCATE);";
        command.ExecuteNonQuery();
        Backup();
    }

    private List<Order> Orders(string condition, params object[] values)
    {
        lock (gate)
        {
            using var reader = Command("SELECT id, uid, sku, pid, state, created FROM orders WHERE " + condition,
                values).ExecuteReader();
            var found = new List<Order>();
            while (reader.Read())
                found.Add(new Order(reader.GetString(0), reader.GetString(1), reader.GetString(2), reader.GetString(3),
                    reader.GetString(4), reader.GetInt64(5)));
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

    /// <summary>
    /// Statements are few and fixed, so each is prepared once. Values only ever travel as parameters.
    /// </summary>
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
