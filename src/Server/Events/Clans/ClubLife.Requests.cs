/*
 * Answers the client's club requests: Requests maps the path to a method, which reads call and
 * writes call.Reply. Found and Join both seat the player through Enter, which sets state.Club;
 * Quit clears it and leaves behind what a later Enter needs. A request that can't be met either
 * throws a Refusal, as Own and Led do, or marks the reply through Fail. Rewards that have been
 * kept are released when the player opens the club page or quits.
 */
using System.Text.RegularExpressions;

namespace Server.Events.Clans;

// Finding, founding, joining, leading and leaving. Who may do what follows from the records alone.
public sealed partial class ClubLife
{
    private const int AlreadyMember = 202, Dissolved = 204;

    /// <summary>By what follows "club/" in the path.</summary>
    internal static readonly Dictionary<string, Action<ClubLife>> Requests = new()
    {
        ["open"] = static life => life.Open(),
        ["groups"] = static life => life.Browse(),
        ["refresh"] = static life => life.Browse(),
        ["search"] = static life => life.Search(),
        ["create"] = static life => life.Found(),
        ["join"] = static life => life.Join(),
        ["edit"] = static life => life.Edit(),
        ["remove"] = static life => life.Remove(),
        ["transfer"] = static life => life.Appoint(),
        ["quit"] = static life => life.Quit(),
        ["mates"] = static life => life.ListMembers(),
        ["requestGift"] = static life => life.AskForCard(),
        ["sendGift"] = static life => life.SendCard(),
        ["apply"] = static life => life.Decide(),
        ["receiveJackpot"] = static life => life.TakeGift(),
        ["chatMsgs"] = static life => life.History(),
        ["seasonReward"] = static life => life.Tell(),
    };

    /// <summary>
    /// Throws for a player without a club too, since Own does. Reading it is the permission check,
    /// so it has to come before any change.
    /// </summary>
    private Club Led => Own.Leads ? Own : throw new Refusal("Only the head may do that");

    private void Tell()
    {
        foreach (var (key, value) in Standing()) call.Reply[key] = value;
        call.Reply["mission"] = state.Club?.Mission is { } mission ? Describe(mission) : new Dict();
    }

    /// <summary>
    /// Only marks the reply. It doesn't end the request, so a caller must return or branch by
    /// itself.
    /// </summary>
    private void Fail(long code = 0) => (call.Reply["success"], call.Reply["code"]) = (false, code);

    private void Open()
    {
        // Has to come before Tell, which counts what is still kept: after it "rewardCount" is 0.
        Release();
        Tell();
        if (state.Club == null) call.Reply["groupList"] = Page(0);
    }

    private void Browse() => call.Reply["groupList"] = Page(call.Number("page"));

    private void Search()
    {
        var text = call.Text("searchId").Trim();
        // The first two characters of a row are the icon's digit and a space, not part of the
        // name.
        call.Reply["groupList"] = Numbers.Where(number => Fits(rules.Clubs[number][2..]))
            .Select(object? (number) => Describe(Listed(number))).ToList();
        // What a player has founded is on no list.
        var founded = state.Club is { } own && !Numbers.Any(number => IdOf(number) == own.Id) && Fits(own.Name)
            ? own : null;
        // An exact id comes before the name of a founded club.
        if ((Find(text) ?? founded) is { } club) call.Reply["group"] = Describe(club);

        // Every name contains the empty text, so without the first test an empty search would list
        // all clubs.
        bool Fits(string name) => text != "" && name.Contains(text, StringComparison.OrdinalIgnoreCase);
    }

    private void ListMembers()
    {
        if (Find(call.Text("groupId")) is { } club)
            (call.Reply["userList"], call.Reply["group"]) = (Members(club), Describe(club));
    }

    private void Found()
    {
        // A private club may have said yes while the player filled in the form.
        if (state.Club != null)
        {
            Fail(AlreadyMember);
            return;
        }
        // Founding costs nothing once the wait that Quit sets is over; before that a deposit must
        // have been paid.
        var free = call.Now >= state.FoundsFreeAt;
        var club = new Club { Id = $"{9_000_000 + call.NextNumber()}", Leads = true };
        // A form that is turned down ends the request here with the deposit untouched, so the
        // player can try again.
        if (!free && state.Deposit == 0 || !TakeForm(club)) return;
        // A deposit that turned out not to be needed goes back: with 100 paid and founding free,
        // 100 gems return. Otherwise nothing is added, and clearing the deposit below uses it up.
        call.Player.Gems += free ? state.Deposit : 0;
        state.Deposit = 0;
        Enter(club, call.Now);
        Tell();
    }

    private void Edit()
    {
        if (!TakeForm(Led)) Fail();
    }

    /// <summary>
    /// Checks the fields before it writes any, so a bad form leaves the club as it was. Lengths are
    /// taken after trimming.
    /// </summary>
    private bool TakeForm(Club club)
    {
        var form = DictionaryUtil.GetDictionaryValue(call.Body, "group");
        string Field(string key) => DictionaryUtil.GetDictStringByKey(form, key).Trim();
        if (Field("name").Length is 0 or > 20 || Field("desc").Length > 80 || !Logo().IsMatch(Field("icon")))
            return false;
        (club.Name, club.Desc, club.Icon) = (Field("name"), Field("desc"), Field("icon"));
        club.Type = Field("type") == Club.Private ? Club.Private : Club.Public;
        // A head can't ask for more than his own level: 7 at level 3 becomes 3, and a negative
        // number becomes 0.
        club.VipLimit = Math.Clamp(DictionaryUtil.GetIntByKey(form, "vipLimit"), 0, call.Player.VipLevel);
        return true;
    }

    private void Join()
    {
        // The order decides the code: membership first, then an unknown club, then a full one or a
        // limit above the player's level, which share code 0.
        if (state.Club != null) Fail(AlreadyMember);
        else if (Find(call.Text("groupId")) is not { } club) Fail(Dissolved);
        else if (club.Mates.Count >= MostMembers || club.VipLimit > call.Player.VipLevel) Fail();
        else
        {
            // Asking a private club again doesn't change the time of its answer, because TryAdd
            // keeps the first. Next(1, 5) gives one to four minutes.
            if (club.Type == Club.Public) Enter(club, call.Now);
            // A private club says yes within minutes.
            else state.Applied.TryAdd(club.Id, call.Now + call.World.Random.Next(1, 5) * Minute);
            call.Reply["type"] = club.Type;
            Tell();
        }
    }

    /// <summary>The player takes a seat. A club with members has been talking before that.</summary>
    private void Enter(Club club, long time)
    {
        // Whichever club he enters, his other applications lapse.
        state.Applied.Clear();
        state.Club = club;
        (club.Seat, club.SeasonStart, club.SeasonEnd) = (FreeSeat(club), season.Start, season.End);
        // Set before Live, which gets the club with this clock: five hours back if there are
        // mates, the present for a club just founded.
        club.Clock = club.Mates.Count > 0 ? time - 5 * Hour : time;
        Live(club, time);
        // Who comes back has had the gifts from before.
        if (state.Left.TryGetValue(club.Id, out var left))
            foreach (var win in club.Chat.Where(message => message.Type == (int)MsgTypeEnum.Jackpot && message.Time <= left))
                win.State |= OwnBit;
        Expect(club, Post(club, MsgTypeEnum.Notice_Join, Message.Player, time), 0.1, 0.5);
        // If the mission has the same end as the one left behind, RunMission takes over its paid
        // stages, so changing clubs doesn't pay them twice.
        RunMission(club);
    }

    private void Quit()
    {
        // Own throws here, before anything has changed, if there is no club. Without a running
        // mission the one left earlier is kept.
        state.LeftMission = Own.Mission ?? state.LeftMission;
        // Looping over a copy allows removal. Times of leaving are dropped after a day, and Enter
        // then no longer marks old gifts as had.
        foreach (var (id, time) in state.Left.ToList())
            if (time < call.Now - TimeMark.Day) state.Left.Remove(id);
        state.Left[Own.Id] = call.Now;
        (state.Club, state.FoundsFreeAt) = (null, call.Now + rules.FoundingHours * Hour);
        // The club is already null here, so the reply has the first page of the list.
        Open();
    }

    /// <summary>
    /// Looks among the mates only, so the player's own uid finds nobody.
    /// </summary>
    private Mate? Named(Club club) => club.Mates.Find(mate => Crowd(club)[mate.Rival].Uid == call.Text("tUid"));

    private void Remove()
    {
        // A mate may have left meanwhile.
        if (Named(Led) is { } mate) Dismiss(Own, mate, call.Now);
        call.Reply["group"] = Describe(Own);
    }

    private void Appoint()
    {
        if (Named(Led) is not { } mate)
        {
            Fail();
            return;
        }
        (Own.Leads, mate.Leads) = (false, true);
        Post(Own, MsgTypeEnum.Notice_Appoint, mate.Rival, call.Now);
        call.Reply["userList"] = Members(Own);
    }

    /// <summary>The head answers somebody who has knocked. After a day they have gone elsewhere.</summary>
    private void Decide()
    {
        var knock = Asked(MsgTypeEnum.PlayerJoin);
        call.Reply["groupId"] = Own.Id;
        // Led throws for anyone but the head, on a refusal as well as on a yes, because it is read
        // before the flag.
        if (knock.State == 0 && Led.Leads && call.Flag("isAccept"))
        {
            // The id one past the list belongs to no listed club: with 40 clubs it is 104729 + 40
            // * 7919 = 421489. A fresh knock gets in only if a seat is free.
            if (!IsFresh(knock)) call.Reply["groupId"] = IdOf(rules.Clubs.Count);
            else if (SizeOf(Own) < MostMembers) Admit(Own, knock.From, call.Now);
        }
        knock.State = Everybody;
        (call.Reply["messageId"], call.Reply["msgState"]) = (knock.Id, (long)knock.State);
    }

    /// <summary>
    /// The pattern ends in \z because $ would also accept a line break after the digit.
    /// </summary>
    [GeneratedRegex(@"^Clan_[1-9]\z")]
    private static partial Regex Logo();
}
