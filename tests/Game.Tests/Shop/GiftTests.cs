using Engine.Input;
using Game.Account;
using Game.Dialogs;
using Game.Shop;

namespace Game.Tests.Shop;

public sealed class GiftTests : GameFixture
{
    [Fact]
    public void The_house_pays_the_smallest_bet_once()
    {
        Configure("{'Bets': {'Base': [{'bet': 1000, 'limitLV': 1}]}}");
        UserProfile.Instance.coin = 500;
        DialogManager.OpenAtOnce<GiveMinBetCoinsDialog>();
        Stage.Advance(1);
        var input = InputService.Of(Stage);
        input.Click("ContentPanel/BtnAccept");
        input.Click("ContentPanel/BtnAccept");
        Stage.Advance(1);
        Assert.Equal((1500, 0), (UserProfile.Instance.coin, DialogManager.Instance.Showing.Count(d => d is GiveMinBetCoinsDialog)));
    }
}
