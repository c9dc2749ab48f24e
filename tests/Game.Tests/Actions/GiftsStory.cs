/*
 * Plays through gifts of coins, gems and a mixed letter, from the server event to the balance
 * after a restart. For each gift the same entry goes to the server's store and to the client's
 * event manager, and the test then accepts it in the dialog that opens. Afterwards it changes the
 * player's name, avatar and frame and starts the game again, so the final values are those that
 * survived.
 */
using Game.Account;
using Game.Actions;
using Game.Data;
using Game.Profile;
using Server.Features;

namespace Game.Tests.Actions;

/// <summary>The server's gifts arrive, are accepted, and stay the player's.</summary>
public sealed class GiftsStory : StoryTest
{
    /// <summary>
    /// Its 1000 coins count toward the total at the end, and its avatar and frame decide what the
    /// player may wear later.
    /// </summary>
    const string Letter = """
        'Type': 'AddRewards', 'Para': {'Content': 'thank you for a wonderful year!', 'Reward': [
          {'Type': 'Coins', 'Count': 1000}, {'Type': 'DoubleXp', 'Count': 30},
          {'Type': 'Avatar', 'ExtraData': {'Name': 'Avatar_23'}},
          {'Type': 'AvatarFrame', 'ExtraData': {'Name': 'AvatarFrame_7'}}]}
        """;

    static readonly (string Dialog, string Gift)[] Gifts =
    [
        ("GiveCoinsDialog", "'Type': 'AddCoin', 'Para': {'Count': 250000}"),
        ("WeekGiveCoinsDialog", "'Type': 'AddCoin', 'Para': {'Count': 750000}"),
        ("HighPayGiveCoinsDialog", "'Type': 'AddCoin', 'Para': {'Count': 20000000}"),
        ("GiveGemsDialog", "'Type': 'AddGem', 'Para': {'Count': 75}"),
        ("GiveRewardDialog", Letter),
    ];

    protected override IEnumerable<Opening> Dialogs =>
        [new("GiveOutOfCoinsRewardDialog", "OpenGiveOutOfCoinsRewardDialog")];

    protected override void Play(PlayedGame game)
    {
        // Balances are noted before the first gift, so the result does not depend on what a player
        // starts with.
        var (coins, gems) = (game.Coins, UserProfile.Instance.gems);
        foreach (var (dialog, gift) in Gifts)
        {
            // The gift itself travels as the ButtonAction of the event, so it takes effect on
            // accepting and not on opening.
            var entry = $"{{'Result': 'Open{dialog}', 'TriggerPoint': '{dialog}!', "
                + $"'Para': {{'ButtonAction': {{{gift}}}}}}}";
            var sent = Json.ParseDict(entry.Replace('\'', '"'))!;
            game.Server.Setup.Change(game.Uid, call => ServerEvents.Add(call, dialog, sent));
            EventManager.Instance.CreateQMEvent(sent).doAction();
            game.Meet(dialog);
            game.Click("ContentPanel/BtnAccept");
            game.CloseDialogs();
        }
        Assert.True(AvatarManager.Instance.IsHaveAvatar("Avatar_23"));

        // He may wear what he has won, and nothing else that has a price.
        (UserProfile.Instance.name, UserProfile.Instance.avatar, UserProfile.Instance.avatarFrame) = ("Ada",
            "Avatar_23", "AvatarFrame_8");
        PersonalDetailManager.UpdateStatus();
        game.Restart();
        var player = UserProfile.Instance;
        // Avatar_23 was won and stays, while AvatarFrame_8 comes back empty because the letter
        // held AvatarFrame_7.
        Assert.Equal(("Ada", "Avatar_23", ""), (player.name, player.avatar, player.avatarFrame));
        // 250,000 + 750,000 + 20,000,000 + 1,000 from the letter makes 21,001,000.
        Assert.Equal((coins + 21_001_000, gems + 75), (player.coin, player.gems));
        Assert.Equal("dragon-face", game.Find("BtnAvatar/Head/Icon").Get<Engine.Graphics.Image>()!.Picture);
    }
}
