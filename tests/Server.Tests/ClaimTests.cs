/*
 * Sends claims through the game's own request class to a test server and logs who hears of each
 * one, in which order. For an accepted claim the profile is changed first, then the Received
 * handlers run, then the caller's callback, then the Told handlers; for a refused one only the
 * callback runs, with false.
 */
using Game.Account;
using Game.Actions;
using Game.Data;

namespace Server.Tests;

public sealed class ClaimTests : ClientFixture
{
    [Fact]
    public void A_claim_reaches_the_managers_before_its_caller_and_a_refused_one_reaches_nobody()
    {
        Requests.Claims.AddReward("ClaimTest", call =>
        {
            if (call.Text("subType") == "no") call.Reply["ErrorMsg"] = "Taken";
            // This runs for a refused claim too. The client must not take the coins over then:
            // after one claim of each kind its profile has 50 more, not 100.
            call.Player.Coins += 50;
        });
        using var client = new GameClient(_server.Live, _data);
        Assert.True(client.SignUp());
        var log = new List<string>();
        var coins = UserProfile.Instance.coin;
        var profile = UserProfile.Instance;
        ReceiveRewardRequest.Received.Add(99, "test", _ => log.Add($"managers {profile.coin - coins}"));
        ReceiveRewardRequest.Told.Add(99, "test", _ => log.Add("pass"));

        string Claim(string subType)
        {
            log.Clear();
            var done = false;
            var told = new WebRequestQMEvent().SetRequestCallBackWithOnEnd((reply, success) =>
            {
                log.Add($"caller {success}");
                done = true;
            });
            new ReceiveRewardRequest(new Dict { ["receiveType"] = "ClaimTest", ["subType"] = subType,
                ["uid"] = "someone" }, told).Send();
            Assert.True(client.Until(() => done));
            return string.Join(", ", log);
        }

        Assert.Equal("managers 50, caller True, pass", Claim("yes"));
        Assert.Equal("caller False", Claim("no"));
        Assert.Equal(50, UserProfile.Instance.coin - coins);
        Assert.Equal("Taken", Assert.Single(client.Errors));
    }
}
