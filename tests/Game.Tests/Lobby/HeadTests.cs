/*
 * Uses one head first for the player and then for rivals, and checks that no picture of an earlier
 * use remains.
 */
using Engine.Graphics;
using Game.Account;
using Game.Core;
using Game.Profile;
using Game.Resources;
using Game.UI;

namespace Game.Tests.Lobby;

public sealed class HeadTests : GameFixture
{
    [Fact]
    public void A_row_that_is_used_again_shows_its_present_player_alone()
    {
        Configure("{'PersonalDetail': {'HeadPortrait': [{'Name': 'Avatar_1', 'Look': 'owl'}, "
            + "{'Name': 'Avatar_2', 'Look': 'koala', 'Type': '?'}]}}");
        PersonalDetailManager.Instance.RefreshConfig(QMConfig.Instant.GetDictionaryValue("PersonalDetail"));
        var head = Stage.Root.Add(Templates.Load("Head")!).Get<AvatarIconUI>()!;
        string Shown() => head.Node.Get<Image>("Icon")!.Picture;

        head.RefreshAvatar();
        UserProfile.Instance.avatar = "Avatar_2";
        Stage.Bus.Send(PersonalDetailManager.RefreshHeadMsg);
        Assert.Equal("koala", Shown());

        // Registers a picture for this address beforehand, so it can be shown without a request.
        ResManager.Instance.AddSpriteByUrl("http://127.0.0.1:9/known.png", "penguin");
        foreach (var (avatar, picture) in new[] { ("Facebook", "owl"), ("http://127.0.0.1:9/known.png", "penguin"),
            ("Avatar_9", "owl") })
        {
            head.InitAatar("rival", avatar, "");
            // The message tells of the player's own head; a row that now shows a rival must not
            // turn to the koala. Names without a picture of their own fall back to the owl.
            Stage.Bus.Send(PersonalDetailManager.RefreshHeadMsg);
            Assert.Equal(picture, Shown());
        }
        head.InitAatar("rival", "http://127.0.0.1:9/slow.png", "");
        Assert.Equal("fox-face", Shown());
    }
}
