/*
 * Feeds spins to LobbyModelCardManager and reads which machines it ranks as favourites. SignUp
 * starts a fresh manager from a configuration, and what must outlive it has to come from the saved
 * player data.
 */
using Game.Account;
using Game.Core;
using Game.Lobby;

namespace Game.Tests.Lobby;

public class FavouriteTests : GameFixture
{
    static LobbyModelCardManager SignUp(string model)
    {
        Configure($"{{'MachineModle': {{'FavouriteModle': {{{model}}}}}}}");
        // The old instance has to go first, so that the response is handled by one that knows only
        // the configuration and saved data. The load time is set to now, so that saved favourites
        // haven't expired.
        Singleton<LobbyModelCardManager>.Clear();
        UserProfile.Instance.getPlayer().lastLoadTime = TimeUtils.CurrentTimeMilliSeconds();
        LobbyModelCardManager.Instance.OnSignUpResponse();
        return LobbyModelCardManager.Instance;
    }

    /// <summary>Spins as "A9 B4": nine in machine A, then four in B.</summary>
    [Theory]
    [InlineData("X Y Z", 3, "A9 B9 C4 D1 E1", "A B C")]
    [InlineData("X Y Z", 3, "D1 C4 A9 B9 E1", "A B C")]
    [InlineData("X Y Z", 3, "Y24", "Y X Z")]
    [InlineData("X Y Z", 3, "A20", "X Y Z")]
    [InlineData("X", 1, "A24", "A")]
    public void The_most_spun_machines_become_the_favourites(string first, int count, string spins, string then)
    {
        var names = string.Join(", ", first.Split(' ').Select(n => $"'{n}'"));
        var manager = SignUp($"'FavouriteMachine': [{names}], 'FavouriteCount': {count}, "
            + "'SpinCount': 24, 'ExpirationTime': 1000000");
        foreach (var run in spins.Split(' '))
            for (var i = int.Parse(run[1..]); i > 0; i--) manager.AddFavouriteMachineTime(run[..1]);
        // The ranking changes only once 24 spins are reached: A20 leaves X Y Z as it was. After
        // Y24, Y leads and the earlier favourites fill the other places.
        Assert.Equal(then, string.Join(' ', manager.GetFavouriteMachine()));
        Assert.True(manager.CheckMachineIsInFavourite(then[..1]));
    }

    [Fact]
    public void Favourites_and_counts_outlive_a_sign_up_until_the_player_stays_away()
    {
        const string model = "'FavouriteMachine': ['X', 'Y'], 'FavouriteCount': 2, "
            + "'SpinCount': 4, 'LevelLimit': 5, 'ExpirationTime': 60000";
        var manager = SignUp(model);
        // Four spins complete a round and put A in front; three more are left open.
        for (var i = 0; i < 7; i++) manager.AddFavouriteMachineTime("A");
        manager.OnQuit();
        manager = SignUp(model);
        Assert.Equal(["A", "X"], manager.GetFavouriteMachine());
        manager.AddFavouriteMachineTime("B");
        // B's spin is the eighth in all and completes the second round. Had the three been lost at
        // sign-up, the list would still be A X.
        Assert.Equal(["A", "B"], manager.GetFavouriteMachine());

        Assert.False(manager.GetLevelLimit());
        UserProfile.Instance.lv = 5;
        Assert.True(manager.GetLevelLimit());

        // Two minutes away exceed the 60000 ms allowed, so the configured list returns. SignUp
        // can't be used here, as it would set the load time to now.
        UserProfile.Instance.getPlayer().lastLoadTime -= 120_000;
        Singleton<LobbyModelCardManager>.Clear();
        LobbyModelCardManager.Instance.OnSignUpResponse();
        Assert.Equal(["X", "Y"], LobbyModelCardManager.Instance.GetFavouriteMachine());
    }
}
