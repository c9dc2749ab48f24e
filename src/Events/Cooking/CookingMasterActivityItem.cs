using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>
/// The invitation's preview of a round's award, or of the present one's if that is later; travel boxes have lines of
/// their own.
/// </summary>
public sealed class CookingMasterActivityItem : Component
{
    public int mRound;

    protected override void Created()
    {
        var awards = Kitchen.GetRoundAwardList(Math.Max(mRound, Kitchen.NowRound));
        foreach (var rarity in new[] { "Rare", "Epic" })
        {
            var boxes = awards.Find(award => award.Type == "FantacyTravelGameBox" + rarity);
            Node.Switch(rarity + "Text", boxes != null);
            if (boxes == null) continue;
            Node.Write(rarity + "Text", $"x{boxes.GetCountInLongType()}");
            MonoFun.FindImageAndSetTexture(Node, rarity + "Text/Icon", boxes.Picture);
            awards.Remove(boxes);
        }
        Node.Get<CookingMasterAwardPanel>("AwardPanel")!.RefreshUI(awards);
    }
}
