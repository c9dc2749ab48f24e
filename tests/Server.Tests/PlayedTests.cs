/*
 * Runs the game's core against a real server and checks what outlasts lost and garbled replies,
 * kills and restarts. Clients of one test share the folder _data: disposing one saves nothing, as
 * if it were killed, and the next must go on from what lies there. Between steps the tests switch
 * Faults, PushFaults and Notice on _server.Live. Until steps the client while it waits; with a
 * condition that is never true it just lets the given time pass. Signing up again brings the
 * server's view of the balance, to compare with the game's own.
 */
using Engine.Graphics;
using Engine.Input;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Dialogs;
using Game.Network;

namespace Server.Tests;

public sealed class PlayedTests : ClientFixture
{
    [Fact]
    public void A_hundred_changes_count_once_each_through_faults_and_restarts_of_both_sides()
    {
        var chance = new Random(7);
        long expected;
        // The first session runs without faults, to learn the starting balance from which the
        // expected one is reckoned.
        using (var first = new GameClient(_server.Live, _data))
        {
            Assert.True(first.SignUp(), string.Join('\n', first.Errors));
            expected = UserProfile.Instance.coin;
            Assert.True(expected > 0);
        }

        // Four lives with 25 changes each make the hundred.
        for (var life = 0; life < 4; life++)
        {
            using var client = new GameClient(_server.Live, _data);
            // From the second life on, the faults of the life before are still set here, so
            // signing up has to get through them as well.
            Assert.True(client.SignUp(), string.Join('\n', client.Errors));
            _server.Live.Faults = TestServer.Bad(life, oneIn: 3);
            for (var i = 0; i < 25; i++)
            {
                // From -500 to 9,999, since the upper bound is left out. Coins are thus taken as
                // well as given.
                var coins = chance.Next(-500, 10000);
                expected += coins;
                UserProfile.Instance.IncreaseBalance(coins, AddCoinType.GiveCoins);
                // So short a pause leaves changes unanswered when the next one comes, or when the
                // client is killed.
                client.Until(() => false, 0.02);
                if (i == 12)
                {
                    // A restart doesn't carry the faults over, so they are kept and set again. The
                    // callback keeps the game running for a moment during the restart, so that it
                    // meets a server that is away.
                    var network = _server.Live.Faults;
                    _server.Restart(() => client.Until(() => false, 0.1));
                    _server.Live.Faults = network;
                }
            }
            // The game is killed with some changes still on their way.
        }

        _server.Live.Faults = null;
        using var last = new GameClient(_server.Live, _data);
        Assert.True(last.SignUp());
        // By itself: the player doesn't have to do anything.
        Assert.True(last.Until(() => UserProfile.Instance.coin == expected),
            $"{UserProfile.Instance.coin} coins, not {expected}; "
                + $"{BalanceOutbox.Instance.Count} changes are unanswered");
        // The right balance isn't enough: a change still in the outbox could be sent again. Once
        // all are answered, the file that keeps them must be gone too.
        Assert.True(last.Until(() => BalanceOutbox.Instance.Count == 0));
        Assert.False(File.Exists(last.File("balance")));
        Assert.True(last.SignUp());
        Assert.Equal(expected, UserProfile.Instance.coin);
    }

    [Fact]
    public void A_damaged_store_costs_no_coin()
    {
        string uid;
        long coins;
        using (var client = new GameClient(_server.Live, _data))
        {
            Assert.True(client.SignUp());
            UserProfile.Instance.IncreaseBalance(777, AddCoinType.GiveCoins);
            (uid, coins) = (AccountManager.Instance.uid, UserProfile.Instance.coin);
            // Both files are left as a kill in the middle of writing would leave them: JSON that
            // breaks off, and a last line without its end. Dispose saves nothing, so the damage
            // stays for the next client.
            File.WriteAllText(client.File("preferences.json"), "{ \"Ints\": ");
            File.AppendAllText(client.File("balance"), "half a li");
        }

        using var again = new GameClient(_server.Live, _data);
        Assert.True(again.SignUp());
        // The damage must be told in the log and not passed over, while the same player comes back
        // with the 777 coins.
        Assert.Contains("JSON", File.ReadAllText(again.File("log.txt")));
        Assert.True(again.Until(() => BalanceOutbox.Instance.Count == 0));
        Assert.Equal((uid, coins), (AccountManager.Instance.uid, UserProfile.Instance.coin));
    }

    sealed class LargeRequest(string url) : BaseWebRequest(url, null, new CallbackResponse());

    [Fact]
    public void Unreadable_and_oversized_replies_end_in_a_clear_error()
    {
        // 10 << 20 is 10,485,760 characters, enough to go over the size that a client accepts.
        // Routes is static, so the route stays after this test.
        Requests.Routes.Add("large", call => call.Reply["text"] = new string('x', 10 << 20));
        using var client = new GameClient(_server.Live, _data);
        _server.Live.Faults = _ => Fault.Garble;
        var failed = false;
        AccountManager.Instance.Signup<SlotSignup>(null, () => failed = true);
        Assert.True(client.Until(() => failed));
        Assert.Contains(client.Errors,
            e => e.StartsWith("SlotSignup_OnRespond:", StringComparison.Ordinal) && e.Contains("envelope"));

        _server.Live.Faults = null;
        Assert.True(client.SignUp());
        // Null means no answer yet, so that a failure, which gives false, can be told from
        // waiting.
        bool? answered = null;
        var large = new LargeRequest(QMConfig.getAccountURL() + "large");
        large.SetRequestCallBack(new RequestCallback((_, ok) => answered = ok));
        large.Send();
        Assert.True(client.Until(() => answered != null));
        Assert.False(answered);
        Assert.Contains(client.Errors, e => e.Contains("too large"));
    }

    [Fact]
    public void A_request_is_sent_four_times_and_fails_once()
    {
        using var client = new GameClient(_server.Live, _data);
        Assert.True(client.SignUp());
        var (posts, outcomes) = (0, new List<bool>());
        // Each post is counted although its reply is lost, so posts shows what reached the server
        // and outcomes what the caller was told.
        _server.Live.Faults = _ =>
        {
            Interlocked.Increment(ref posts);
            return Fault.LoseReply;
        };
        new GetConfigRequest("any", new RequestCallback((_, ok) => outcomes.Add(ok))).Send();
        Assert.True(client.Until(() => outcomes.Count > 0));
        // Waits on after the first outcome, as a fifth post or a second callback would come late.
        // Assert.Single fails if the caller was told twice.
        client.Until(() => false, 0.3);
        Assert.Equal((4, false), (posts, Assert.Single(outcomes)));
    }

    [Fact]
    public void A_build_may_speak_JSON_to_its_server()
    {
        using var client = new GameClient(_server.Live, _data, json: true);
        var lost = 0;
        // The first two replies are lost and the third comes. That is within the tries of one
        // request, so no error may be noted.
        _server.Live.Faults = _ => lost++ < 2 ? Fault.LoseReply : Fault.None;
        Assert.True(client.SignUp(), string.Join('\n', client.Errors));
        UserProfile.Instance.IncreaseBalance(5, AddCoinType.GiveCoins);
        Assert.True(client.Until(() => BalanceOutbox.Instance.Count == 0));
        Assert.Empty(client.Errors);
    }

    [Fact]
    public void A_gift_link_pays_once_and_maintenance_is_told()
    {
        using var client = new GameClient(_server.Live, _data);
        // Dialogs are found by the name of their node, and other dialogs may be open at the same
        // time.
        bool Opens(string dialog) => client.Until(() => DialogManager.Instance.Showing.Any(d => d.Node.Name == dialog));

        _server.Live.Notice = new Dict { ["title"] = "BACK SOON", ["content"] = "We polish the coins." };
        AccountManager.Instance.Signup<SlotSignup>(null, null);
        Assert.True(Opens("UserNoticeDialog"));
        Assert.Contains(client.Stage.Root.GetAllBelow<Label>(), label => label.Text == "BACK SOON");
        Assert.False(AccountManager.Instance.signOk);
        // The notice and the failed sign-up are cleared away by hand, so that the next attempt
        // starts afresh.
        DialogManager.ClearAndCloseAllDialogs();
        AccountManager.Instance.OnSignFail();

        _server.Live.Notice = null;
        Assert.True(client.SignUp());
        var coins = UserProfile.Instance.coin;
        var link = new Dict { ["rs_t"] = "hello-from-a-friend", ["uid"] = "somebody" };
        new RedeemRewards(link).Send();
        Assert.True(Opens("GiveCoinsDialog"), string.Join('\n', client.Errors));
        // Gives the dialog a second of the stage's time to open before its button is clicked.
        client.Stage.Advance(1);
        InputService.Of(client.Stage).Click("GiveCoinsDialog/ContentPanel/BtnAccept");
        Assert.True(client.Until(() => BalanceOutbox.Instance.Count == 0));
        Assert.Equal(coins + 100_000, UserProfile.Instance.coin);
        // The same link again: another dialog comes, and the balance stays at one gift of 100,000,
        // even after a new sign-up.
        new RedeemRewards(link).Send();
        Assert.True(Opens("GiftExpiredDialog"));
        Assert.True(client.SignUp());
        Assert.Equal(coins + 100_000, UserProfile.Instance.coin);
        Assert.Empty(client.Errors);
    }

    /// <summary>
    /// Writes down connections, cuts and numbered messages in the order they come, so one list at
    /// the end shows losses, repeats and wrong order. Messages without "n" are left out.
    /// </summary>
    sealed class Heard : KeepAliveHandler
    {
        public readonly List<string> All = [];
        public void OnConnected() => All.Add("connected");
        public void OnDisconnected() => All.Add("disconnected");
        public void OnMessageReceive(Dict data)
        {
            if (data.TryGetValue("n", out var n)) All.Add($"{n}");
        }
    }

    [Fact]
    public void Pushes_go_on_after_a_cut_a_garbled_payload_and_a_restart()
    {
        using var client = new GameClient(_server.Live, _data);
        Assert.True(client.SignUp());
        var heard = new Heard();
        KeepAliveManager.Instance.OnCommonKeepAliveInit(connection => connection.AddHandler(heard));
        var sent = 0;

        // Sends numbered messages under one fault and waits for the last of them. A faulty push
        // returns true at once, since its number isn't expected to arrive; sent still counts it,
        // which leaves a gap in what is heard.
        bool Push(Fault fault, int times = 1)
        {
            _server.Live.PushFaults = () => fault;
            for (var i = 0; i < times; i++) _server.Live.Push(AccountManager.Instance.uid, new Dict { ["n"] = ++sent });
            _server.Live.PushFaults = null;
            return fault != Fault.None || client.Until(() => heard.All.Contains($"{sent}"));
        }

        // The server sends to players whose greeting it has read.
        bool Listens() => client.Until(() => heard.All.LastOrDefault() != "disconnected"
            && _server.Live.Listens(AccountManager.Instance.uid));

        Assert.True(Listens());
        Assert.True(Push(Fault.None, 3));
        Assert.True(Push(Fault.Garble));
        Assert.True(Push(Fault.None));
        Assert.True(Push(Fault.Cut));
        // On a busy computer the next connection may be there already.
        Assert.True(client.Until(() => heard.All.Contains("disconnected")));
        // Without this wait the next push could go out before the server knows the new connection,
        // and be lost.
        Assert.True(Listens());
        Assert.True(Push(Fault.None));
        _server.Restart();
        // The cut above made the first "disconnected" and the restart makes the second, so the
        // count is awaited and not merely the word.
        Assert.True(client.Until(() => heard.All.Count("disconnected".Equals) == 2));
        Assert.True(Listens());
        Assert.True(Push(Fault.None));
        // A minimised window's game hangs up, and is back with the window.
        client.Stage.Clock.Resting = true;
        Assert.True(client.Until(() => !_server.Live.Listens(AccountManager.Instance.uid)));
        client.Stage.Clock.Resting = false;
        Assert.True(Listens());
        Assert.True(Push(Fault.None));
        // 4 was garbled and 6 was cut, so both are missing. The garbled one costs no connection: 5
        // follows 3 directly.
        Assert.Equal(["connected", "1", "2", "3", "5", "disconnected", "connected", "7", "disconnected", "connected",
            "8", "disconnected", "connected", "9"], heard.All);
    }
}
