/*
 * Checks who a player is to the server. Signup makes a player for a new device and finds the same
 * one later, also after a restart, while BindUpRequest ties a platform login to a player so that
 * another device can reach it.
 */
using Game.Data;

namespace Server.Tests;

public class AccountTests
{
    [Fact]
    public void A_player_is_made_once_and_found_again_after_a_restart()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        var reply = client.Signup();
        var config = (Dict)Json.Parse((string)reply["config"]!)!;
        Assert.True(DictionaryUtil.GetDictionaryValue(config, "Payment", "Skus")!.Count >= 30);
        Assert.Equal(server.Live.PushPort, DictionaryUtil.GetIntValue(config, 0, "KeepAlive", "Port"));
        Assert.Equal(1, DictionaryUtil.GetIntByKey(Json.ParseDict((string)reply["lvData"]!), "lv"));
        Assert.True(DictionaryUtil.GetLongByKey(reply, "tm") > 0);

        // Moves the balance away from its starting value; otherwise a newly made player could pass
        // for the old one below.
        client.Spin(1000, 5000);
        var coins = client.Coins;
        server.Restart();
        using var again = new TestClient(server.Live);
        again.Signup();
        Assert.Equal((client.Uid, coins), (again.Uid, again.Coins));
    }

    [Fact]
    public void A_login_joins_the_asking_player_once_and_leads_back_to_it_from_elsewhere()
    {
        using var server = new TestServer();
        using var first = new TestClient(server.Live);
        first.Signup();
        var guest = first.Uid;
        // The login is new, so it is tied to the guest who asks and the player's id stays.
        first.Signup("BindUpRequest", accountType: 1, platform: "friend-7");
        Assert.Equal(guest, first.Uid);

        using var second = new TestClient(server.Live, "device-2");
        second.Signup();
        Assert.NotEqual(guest, second.Uid);
        // The login is known by now, so the second device leaves its own new player for the first
        // one.
        second.Signup("BindUpRequest", accountType: 1, platform: "friend-7");
        Assert.Equal(guest, second.Uid);
    }
}
