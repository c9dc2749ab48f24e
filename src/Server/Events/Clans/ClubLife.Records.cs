/*
 * Turns clubs, members and messages into the dictionaries that replies carry. A club on the list
 * is built anew from its number in the rules, while the player's own club comes from state.Club
 * with all that has happened in it. Ids tie the two together: Find and Listed compare them before
 * anything is built. The player isn't among a club's mates, so Members and SizeOf add him when the
 * club is his.
 */
using System.Globalization;

namespace Server.Events.Clans;

// Clubs and members as the client reads them.
public sealed partial class ClubLife
{
    private const int PageSize = 10;

    /// <summary>What sign-up, spins and claims tell of the player's club.</summary>
    internal Dict Standing()
    {
        var standing = new Dict
        {
            ["seasonTime"] = season.End, ["MaxReadMsgId"] = state.Club?.LastId ?? 0, ["user"] = User(),
            ["rewardCount"] = (long)state.Kept.Count,
        };
        if (state.Club != null) standing["group"] = Describe(state.Club);
        return standing;
    }

    /// <summary>
    /// Sent counts only while Days.IsHad holds for SendDay; otherwise the whole allowance is left,
    /// with no reset needed.
    /// </summary>
    private int SendsLeft => rules.SendsPerDay - (Days.IsHad(call, state.SendDay) ? state.Sent : 0);

    private Dict User()
    {
        // Without a club an empty one stands in, so the client finds the same keys either way.
        var club = state.Club ?? new Club();
        return new(Member(Person.Of(call.Player), club, club.Seat, club.Leads, (long)club.Points, club.Likes))
        {
            ["createLimitTime"] = state.FoundsFreeAt, ["requestLimitTime"] = state.AsksAgainAt,
            ["sendGift"] = (long)SendsLeft,
        };
    }

    private Dict Describe(Club club, Mate mate) =>
        Member(Crowd(club)[mate.Rival], club, mate.Seat, mate.Leads, PointsOf(club, mate, call.Now), mate.Likes);

    private static Dict Member(Person who, Club club, long seat, bool leads, long points, long likes) => new()
    {
        ["uid"] = who.Uid, ["name"] = who.Name, ["icon"] = who.Avatar, ["avatarFrame"] = who.Frame,
        ["groupId"] = club.Id, ["index"] = seat, ["role"] = leads ? 1L : 0L, ["score"] = points, ["likeNum"] = likes,
    };

    /// <summary>
    /// Sorting is stable: on equal scores mates keep their order and the player comes after them.
    /// The cast needs "score" to be a boxed long, as Member makes it.
    /// </summary>
    private List<object?> Members(Club club) =>
    [
        .. club.Mates.Select(mate => Describe(club, mate)).Concat(club == state.Club ? [User()] : [])
            .OrderByDescending(static member => (long)member["score"]!),
    ];

    private int SizeOf(Club club) => club.Mates.Count + (club == state.Club ? 1 : 0);

    private Dict Describe(Club club) => new()
    {
        ["id"] = club.Id, ["name"] = club.Name, ["desc"] = club.Desc, ["icon"] = club.Icon, ["type"] = club.Type,
        ["vipLimit"] = (long)club.VipLimit, ["members"] = (long)SizeOf(club), ["score"] = ScoreOf(club, call.Now),
        ["scoreLimit"] = club.SeasonEnd, ["joinLimit"] = 0L, ["targetScore"] = KeyPoints,
    };

    /// <summary>
    /// Number 0 gives 104729, number 1 gives 112648. Find goes the other way by trying the numbers.
    /// </summary>
    private static string IdOf(int listed) => (104_729 + listed * 7919).ToString(CultureInfo.InvariantCulture);

    /// <summary>One of the clubs that can be joined. The first are open to everybody.</summary>
    private Club Listed(int number)
    {
        // A fresh copy would lack the player's points, chat and changed mates.
        if (state.Club?.Id == IdOf(number)) return state.Club;
        // A row is an icon's digit, a space and the name, which may hold more spaces. Search
        // relies on the same layout.
        var row = rules.Clubs[number].Split(' ', 2);
        var club = new Club
        {
            Id = IdOf(number), Name = row[1], Icon = "Clan_" + row[0],
            Desc = rules.Mottoes[number % rules.Mottoes.Count],
            Type = number % 4 == 2 ? Club.Private : Club.Public, VipLimit = number % 5 == 4 ? 1 + number % 3 : 0,
            SeasonStart = season.Start, SeasonEnd = season.End,
        };
        var crowd = Crowd(club);
        // Numbers such as 5 and 14 are full, so Join turns them down. For the others a chance of
        // 0.5 and room for 50 give 0.725 * 50, cut to 36. NextRival is then the first number that
        // no mate has.
        club.NextRival = number % 9 == 5 ? MostMembers : (int)(MostMembers * (0.55 + 0.35 * crowd.Chance(0, 10)));
        for (var rival = 0; rival < club.NextRival; rival++)
        {
            var likes = (int)(60 * crowd.Chance(rival, 11));
            club.Mates.Add(new Mate { Rival = rival, Seat = rival + 1, Leads = rival == 0, Likes = likes });
        }
        return club;
    }

    private IEnumerable<int> Numbers => Enumerable.Range(0, rules.Clubs.Count);

    private Club? Find(string id) =>
        state.Club?.Id == id ? state.Club : Numbers.Where(n => IdOf(n) == id).Select(Listed).FirstOrDefault();

    /// <summary>
    /// Page 0 holds numbers 0 to 9, page 1 holds 10 to 19; a page past the end is empty.
    /// </summary>
    private List<object?> Page(long page) =>
        [.. Numbers.Where(number => number / PageSize == page).Select(number => Describe(Listed(number)))];

    private Person Who(Club club, int from) => from == Message.Player ? Person.Of(call.Player) : Crowd(club)[from];

    private Dict Describe(Club club, Message message)
    {
        var who = Who(club, message.From);
        return new()
        {
            ["id"] = message.Id, ["type"] = (long)message.Type, ["uid"] = who.Uid, ["name"] = who.Name,
            ["icon"] = who.Avatar, ["message"] = message.Text, ["sendTime"] = message.Time,
            ["msgState"] = (long)message.State,
        };
    }
}
