using System.Runtime.CompilerServices;
using Server.Bonuses;
using Server.Players;

namespace Server.Requests;

/// <summary>
/// "signup": finds or makes the player behind a device or login and sends everything that the game starts from. Binding
/// a login to the account goes the same way under another command; the game then goes on, or signs up as the player to
/// whom the login belongs, so the reply tells only of the login.
/// </summary>
internal static class Signup
{
    public const string Path = "signup";

    private const int Guest = 0;
    private const string Paid = "paidAtSignup";

    [ModuleInitializer]
    internal static void Register() => Routes.Add(Path, Handle);

    private static void Handle(Call call)
    {
        var account = DictionaryUtil.GetDictionaryValue(call.Body, "accountInfo")
            ?? Json.ParseDict(call.Text("accountInfo")) ?? [];
        if (!int.TryParse($"{account.GetValueOrDefault("accountType") ?? Guest}", out var type)
            || !Enum.IsDefined((AccountType)type))
            throw new Refusal("Unknown account type");
        var platform = DictionaryUtil.GetDictStringByKey(account, "platformId");
        if (platform == "") platform = call.Text("deviceId");
        if (platform == "") throw new Refusal("No device id");

        Deletion.EraseDue(call);
        var player = Find(call, type, platform) ?? Make(call);
        call.Player = player;
        if (call.World.Database.Login(type, platform) == null)
            call.World.Database.SetLogin(type, platform, player.Uid);
        // Until the bonus for signing in is booked it is due, whatever the game has heard of it.
        call.SetGroup("isNewAccount", !player.Part("once").ContainsKey("facebook"));
        player.State["account"] = new Dict
        {
            ["platformId"] = platform,
            ["platformInfo"] = DictionaryUtil.GetDictionaryValue(account, "platformInfo") ?? [],
            ["id"] = (long)player.Sid,
            ["accountType"] = (long)type,
        };
        call.Reply["uid"] = player.Uid;
        call.Reply["accountInfo"] = Json.Write(player.State["account"]);
        if (call.Command == nameof(BindUpRequest))
        {
            foreach (var feature in new Feature[] { FeatureTable.Get<OnceGifts>(), FeatureTable.Get<Friends>() })
                FeatureTable.Guarded(call, feature, told => told.OnSignup(call));
        }
        else
        {
            TellUnheard(call);
            Days.Login(call);
            Fill(call);
        }
        call.SendPlayer();
    }

    /// <summary>
    /// A login leads to its own player; an unknown one joins the player that asks, who proves itself by its id.
    /// </summary>
    private static PlayerState? Find(Call call, int type, string platform)
    {
        var database = call.World.Database;
        var asking = call.Uid == "" ? null : database.Load(call.Uid);
        if (type == Guest && asking != null) return asking;
        return database.Login(type, platform) is { } uid ? database.Load(uid) : asking;
    }

    /// <summary>What earlier requests have won whose answers never reached the game.</summary>
    private static void TellUnheard(Call call)
    {
        var asked = (DictionaryUtil.GetListValue(call.Body, BalanceOutbox.Asked) ?? []).OfType<string>().ToHashSet();
        var paid = new Dict(call.Player.Part(Paid).Where(entry => asked.Contains(entry.Key)));
        call.Player.State[Paid] = paid;
        Tell(call, paid.Values.Sum(static coins => Utilities.CastValueLong(coins)) + asked
            .Select(id => call.World.Database.Reply(call.Player.Uid, id))
            .Sum(static reply => DictionaryUtil.GetLongByKey(Json.ParseDict(reply ?? ""), AccountManager.WonCoins)));
    }

    /// <summary>Books coins and tells of them, again in the next sign-up if this one's answer is lost.</summary>
    public static void Pay(Call call, long coins)
    {
        if (coins <= 0) return;
        call.Player.Coins += coins;
        Tell(call, coins);
        var (paid, id) = (call.Player.Part(Paid), call.Text(Envelope.RequestId));
        paid[id] = DictionaryUtil.GetLongByKey(paid, id) + coins;
    }

    private static void Tell(Call call, long coins)
    {
        if (coins > 0) call.Reply[AccountManager.WonCoins] =
            DictionaryUtil.GetLongByKey(call.Reply, AccountManager.WonCoins) + coins;
    }

    private static PlayerState Make(Call call)
    {
        var rules = call.World.Content.Rules("player");
        var player = new PlayerState(Guid.NewGuid().ToString("N"), new Dict());
        foreach (var (key, value) in (Dict)TimeMark.Resolve(rules, call.Now)!) player.Record[key] = value;
        player.Record["sid"] = (long)call.World.Database.NextSid();
        player.Record["registTime"] = call.Now;
        player.Record["lastLoginTime"] = call.Now;
        player.Record["name"] = $"PLAYER{player.Sid}";
        call.Player = player;
        call.World.Setup.OnNewPlayer?.Invoke(call);
        return player;
    }

    private static void Fill(Call call)
    {
        var (world, player, reply) = (call.World, call.Player, call.Reply);
        Bets.Tell(call);
        FeatureTable.Each(call, feature => feature.OnSignup(call));

        var config = world.Content.ConfigAt(call.Now,
            key => call.LeftOut.Contains(key) ? null : world.Calendar.RoundOf(key, call.Now));
        DictionaryUtil.MergeDictionary(config, new Dict
        {
            ["GroupConfig"] = new Dict(player.Group),
            ["KeepAlive"] = new Dict { ["URL"] = "127.0.0.1", ["Port"] = (long)world.PushPort },
            ["Resource"] = new Dict { ["URL"] = world.Url + "files/" },
        });
        DictionaryUtil.MergeDictionary(config, call.Config);
        Invitations.Send(call, config);
        reply["order"] = Purchases.Unfinished(call);
        reply["config"] = Json.Write(config);
        call.SendLevelData();
    }
}
