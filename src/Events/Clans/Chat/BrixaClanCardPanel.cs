/*
 * Shows a group's missing cards, one BrixaClanCardItem for each. IsWanting tells beforehand
 * whether there are any; InitUI shows "Full" if there are none.
 */
using Events.Album.Model;

namespace Events.Clans.Chat;

/// <summary>One group's standard cards that the player lacks.</summary>
public sealed class BrixaClanCardPanel : Component
{
    public static bool IsWanting(BrixaCardGroup group) => Missing(group).Count > 0;

    static List<BrixaCard> Missing(BrixaCardGroup group) =>
        group.brixaCardList.FindAll(static card => card.IsNormalCard() && !card.IsCollected());

    /// <summary>
    /// Adds items without removing earlier ones, so a second call would show the cards twice.
    /// </summary>
    public void InitUI(BrixaCardGroup group)
    {
        Node.SetPicture("ContentPanel/GroupIcon", group.icon);
        Node.Write("ContentPanel/GroupName", group.name);
        var missing = Missing(group);
        Node.Switch("ContentPanel/Full", missing.Count == 0);
        foreach (var card in missing)
        {
            Node.Find("ContentPanel/CardView")!.Add(Templates.Load(nameof(BrixaClanCardItem))!)
                .Get<BrixaClanCardItem>()!.InitCard(card);
        }
    }
}
