/*
 * Handles the club's chat and what passes through it: lines, shared wins that give a gift, and
 * requests for album cards. Post numbers a message, keeps the list short and says recent ones to
 * the client, History answers a fetch, and Hear takes the player's lines or repeats what was
 * missed. A message's State is a set of bits, one for each seat, which shows for whom it is
 * settled. Expect queues a mate's answer to the player, and GiveAnswers carries it out when its
 * time has come.
 */
using Server.Events.Album;

namespace Server.Events.Clans;

// The chat, with the cards and gifts that pass through it.
public sealed partial class ClubLife
{
    private const int KeptMessages = 80, MessagesAtOnce = 20, LongestLine = 120;

    /// <summary>The state of a message that is settled for all members.</summary>
    private const int Everybody = int.MaxValue;

    /// <summary>
    /// The subtraction is done before the shift: seat 1 has the value 1, seat 3 the value 4.
    /// </summary>
    private int OwnBit => 1 << Own.Seat - 1;

    private bool IsFresh(Message message) => call.Now < message.Time + TimeMark.Day;

    /// <summary>
    /// The data is copied before the sender's name and icon are added, so the caller's dictionary
    /// stays as it was. Only chat uses the line; other types use the data.
    /// </summary>
    private Message Post(Club club, MsgTypeEnum type, int from, long time, Dict? data = null, string line = "")
    {
        var who = Who(club, from);
        var message = new Message
        {
            Id = ++club.LastId, Type = (int)type, From = from, Time = time,
            Text = type == MsgTypeEnum.Chat ? line
                : Json.Write(new Dict(data ?? []) { ["name"] = who.Name, ["icon"] = who.Avatar }),
        };
        club.Chat.Add(message);
        // One message is added at a time, so dropping the oldest keeps the limit. Whoever looks
        // for a message by id must expect that it is gone.
        if (club.Chat.Count > KeptMessages) club.Chat.RemoveAt(0);

        // What happened while the game was closed is fetched, not pushed.
        if (time > call.Now - Hour) call.Say(Describe(club, message));
        return message;
    }

    /// <summary>Takes what the client says on the chat's channel. The sender is the channel's player.</summary>
    internal void Hear(Dict said)
    {
        if (state.Club is not { } club) return;
        if (DictionaryUtil.GetIntByKey(said, "type") != (int)MsgTypeEnum.Chat)
        {
            // The greeting, also after a cut: what may have been missed is said again.
            if (club.Fetched == 0) return;
            // Fetched isn't moved here, so a second greeting can repeat the same messages until
            // the history is fetched.
            foreach (var missed in club.Chat.Where(message => message.Id > club.Fetched).TakeLast(MessagesAtOnce))
                call.Say(Describe(club, missed));
            return;
        }
        var line = DictionaryUtil.GetDictStringByKey(said, "message");
        if (string.IsNullOrWhiteSpace(line) || line.Length > LongestLine) return;
        var posted = Post(club, MsgTypeEnum.Chat, Message.Player, call.Now, line: line);
        // Only one chat line waits for an answer at a time. Answers to cards or wins don't count,
        // nor do those whose message is no longer kept.
        var waits = club.Answers.Exists(answer => club.Chat.Find(m => m.Id == answer.To)?.Type == posted.Type);
        // In six cases of ten a mate replies, 6 to 60 seconds later.
        if (!waits && call.World.Random.NextDouble() < 0.6) Expect(club, posted, 0.1, 1);
    }

    private void History()
    {
        var gifts = Own.Chat.FindAll(message =>
            message is { Type: (int)MsgTypeEnum.Jackpot, From: not Message.Player } && IsFresh(message));
        // Going up, the page ends just before the named message; otherwise the bound lies above
        // all ids and the newest are taken.
        var before = call.Flag("isUp") ? call.Number("messageId") : long.MaxValue;
        // The bit is 0 for a gift not yet taken, so those sort first, the newest leading in both
        // groups.
        var asked = call.Flag("isGift")
            ? gifts.OrderBy(gift => gift.State & OwnBit).ThenByDescending(static gift => gift.Id)
            : Own.Chat.Where(message => message.Id < before).TakeLast(MessagesAtOnce);
        // Older pages and the gift list may lack the newest messages, so they don't count as
        // having fetched them.
        if (!call.Flag("isGift") && !call.Flag("isUp")) Own.Fetched = Own.LastId;
        call.Reply["messageList"] = asked.Select(object? (message) => Describe(Own, message)).ToList();
        call.Reply["giftCount"] = (long)gifts.Count(gift => (gift.State & OwnBit) == 0);
    }

    /// <summary>The message that the request names; one that is no longer kept counts as long past.</summary>
    private Message Asked(MsgTypeEnum type) =>
        Own.Chat.Find(message => message.Id == call.Number("messageId") && message.Type == (int)type)
        ?? new Message { Id = call.Number("messageId") };

    /// <summary>
    /// The blank message that Asked returns for an unknown id has Time 0 and isn't fresh, so
    /// callers need no test for null.
    /// </summary>
    private bool IsOpenToPlayer(Message message) =>
        message.From != Message.Player && IsFresh(message) && (message.State & OwnBit) == 0;

    private Dict SharedWin(string machine) => new()
    {
        ["machineName"] = machine, ["reward"] = Awards.Of("HCoins", rules.Gift),
    };

    private void TakeGift()
    {
        var win = Asked(MsgTypeEnum.Jackpot);
        if (!IsOpenToPlayer(win))
        {
            Fail();
            return;
        }
        // Marks the gift as taken, so that a second request for the same win fails above.
        win.State |= OwnBit;
        Awards.Give(call, [Awards.Of("HCoins", rules.Gift)]);
        var answer = new Dict { ["messageId"] = win.Id, ["msgState"] = (long)win.State };
        // The winner may have left since; the gift is paid all the same, only without a like.
        if (Own.Mates.Find(mate => mate.Rival == win.From) is { } winner)
        {
            winner.Likes++;
            answer["user"] = Describe(Own, winner);
        }
        call.Reply[ClanEvent.Name] = Json.Write(answer);
    }

    /// <summary>
    /// CardOf turns this back. If a group had 10 cards, card 23 would be group 2, index 3.
    /// </summary>
    private static Dict Place(int card) =>
        new() { ["groupIndex"] = (long)(card / AlbumRules.GroupSize), ["index"] = (long)(card % AlbumRules.GroupSize) };

    /// <summary>
    /// A missing group counts as -1, which makes the number negative for an ordinary index;
    /// AskForCard refuses that.
    /// </summary>
    private static int CardOf(Dict? place) => DictionaryUtil.GetIntByKey(place, "groupIndex", -1) * AlbumRules.GroupSize
        + DictionaryUtil.GetIntByKey(place, "index");

    private void AskForCard()
    {
        var card = CardOf(DictionaryUtil.GetDictionaryValue(call.Body, "gift"));
        // The range is tested before Counts is read at that place. What may be asked for is a
        // standard card that the player has none of.
        if (call.Now < state.AsksAgainAt || Album.StateOf(call) is not { } album || card < 0
            || card >= album.Counts.Count || album.Counts[card] > 0 || AlbumRules.TypeOf(card) != AlbumRules.Standard)
        {
            Fail();
            return;
        }

        // The rarer the card, the longer it takes until somebody has it.
        var stars = Album.Rules(call).StarsOf(card);
        var request = Post(Own, MsgTypeEnum.Card, Message.Player, call.Now, Place(card));
        // The wait grows with the square of the stars: 2 to 12 minutes for one star, 18 to 108 for
        // three.
        Expect(Own, request, 2 * stars * stars, 12 * stars * stars);
        // The limit ends with the day, not 24 hours after the request.
        call.Reply["requestLimitTime"] = state.AsksAgainAt = TimeMark.DayStart(call.Now) + TimeMark.Day;
    }

    /// <summary>The card is the one that the message asks for, whatever the request names.</summary>
    private void SendCard()
    {
        var request = Asked(MsgTypeEnum.Card);
        var card = CardOf(Json.ParseDict(request.Text));
        // TakeSpare stands last because it takes the card away: a request that fails an earlier
        // test must not cost one.
        if (!IsOpenToPlayer(request) || SendsLeft <= 0
            || !Album.TakeSpare(call, card / AlbumRules.GroupSize, card % AlbumRules.GroupSize))
        {
            Fail();
            return;
        }
        (state.Sent, state.SendDay) = (rules.SendsPerDay - SendsLeft + 1, TimeMark.DayStart(call.Now));
        // Sets the bits of all 31 seats, so nobody can answer the request again.
        request.State = Everybody;
        Own.Likes++;
        Earn(rules.Thanks);
        Post(Own, MsgTypeEnum.Notice_SendGift, request.From, call.Now);
        (call.Reply["messageId"], call.Reply["msgState"]) = (request.Id, (long)request.State);
        call.Reply["sendGift"] = (long)SendsLeft;
    }
}
