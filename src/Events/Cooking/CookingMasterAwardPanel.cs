using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>What a dish, the level or the round pays at present.</summary>
public sealed class CookingMasterAwardPanel : IndieGameWithHCoinsAwardPanel
{
    public enum Prize { Given, Dish, Level, Round }

    /// <summary>Without one, its owner fills it.</summary>
    public Prize shows;

    protected override void Created()
    {
        base.Created();
        Listen(CookingMsg.Data, Show);
        Show();
    }

    void Show() => RefreshUI(shows switch
    {
        Prize.Dish => Kitchen.GetDishAwardList(),
        Prize.Level => Kitchen.GetLevelAwardListNode(),
        Prize.Round => Kitchen.GetNowRoundAwardList(),
        _ => null,
    });
}
