/*
 * Enters the album's handlers, conditions, dialogs and award kinds into the tables that other
 * systems look up. Register runs once as a module initializer, so nothing has to call it. The
 * callbacks that use Album read it when they are invoked, so they see the manager and season of
 * that moment rather than those at registration.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;
using Game.Lobby;
using Game.Profile;

namespace Events.Album;

/// <summary>The album's rows in the game's tables.</summary>
static class Registration
{
    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<BrixaCardGameManager>(signUp: 52);
        ReceiveRewardRequest.Received.Add(7, "album", static reply => Album.OnReceiveReward(reply));
        EventTable.Created.Add(80, "card packages", static made =>
        {
            // Both tests must hold: an event without a card list, or one for another trigger
            // point, isn't taken as a pack.
            if (made.para.ContainsKey("cardList") && made.CheckEventTriggerPoint(BrixaCardGameManager.PackPoint))
                Album.AddNewCardPackageEventDict(made);
        });
        CardMarks.Add(30, BrixaCardAward.SignOf("LuckyCardPack"),
            static machine => machine.LuckyFlag && !Album.CheckLimitLevel());
        ProfileNeighbours.ShowSpareCards = static grid =>
        {
            foreach (var card in Album.Season.GetMoreCardList())
                BrixaCardItemUI.Make(grid, "", card).Mark(false, card.MoreCardCount());
        };

        ActionTable.Add("OpenBrixaCardDialog", static (para, log) => new OpenBrixaCardDialog(para, log));
        ActionTable.Dialog("OpenWildCardDialog", "BrixaCardNewWildDialog", static () => Album.GetkGameMainBundleName(),
            atOnce: true);
        ActionTable.Dialog("OpenPuzzlesExchangeSuccessDialog", "PuzzlesExchangeSuccessDialog", static () => null,
            atOnce: true);

        ConditionTable.Switch("ShowBrixaCardGuide",
            static () => Album.IsGameReady() && !BrixaCardGameManager.IsGuideEnd);
        // Days counts whole days and drops the rest: 47 hours after the start it is 1, so the
        // condition holds for 2 but not for 1.
        ConditionTable.Number("DaysOfBrixaCardBegin", 0,
            static days => Album.IsGameReady() && (ServerTime.Now - Album.startDateTime).Days < days);

        foreach (var (family, name) in new[] { ("Normal", "Cards"), ("Gold", "Gold Pack Cards"),
            ("Lucky", "Lucky Pack Cards") })
        {
            // The first kind of each family has no number: NormalCardPack, then NormalCardPack2 to
            // NormalCardPack5. Three families of five make 15 rows, which differ in kind and
            // picture but share a name within the family.
            foreach (var kind in new[] { "", "2", "3", "4", "5" }.Select(stars => $"{family}CardPack{stars}"))
            {
                var picture = $"BrixaCardFoil:{BrixaCardAward.PaletteOf(kind)}:{BrixaCardAward.SignOf(kind)}";
                AwardTable.Add(kind, new AwardKind(static () => new BrixaCardAward(), picture, name, "X{0}"));
            }
        }
        AwardTable.Add("BrixaCard", new AwardKind(static () => new BrixaCardAward(), Name: "Cards", Format: "X{0}"));
        AwardTable.Counter("Puzzles", name: "Wild Pieces");
        foreach (var kind in new[] { "WildCard", "WildCardPack" })
            AwardTable.Counter(kind, "BrixaCardWildFace:stars3", "Wild Card");
        // Each entry makes two counters, one for the whole card and one for its pieces, such as
        // GoldWildCard and GoldWildCardPuzzles.
        foreach (var (kind, palette, hue) in new[]
                 { ("Ordinary", "stars2", 110), ("Gold", "starsGold", 310), ("Lucky", "album-lucky", 30),
                     ("Super", "stars4", 230) })
        {
            AwardTable.Counter($"{kind}WildCard", $"BrixaCardWildFace:{palette}", $"{kind} Wild Card");
            AwardTable.Counter($"{kind}WildCardPuzzles", $"1f9e9@hue{hue}", $"{kind} Wild Pieces");
        }
    }
}
