/*
 * Plays out what the club's mates do up to a given time. CatchUp lets a club that was asked take
 * the player in, closes a season that is over, and runs Live up to now before it turns to the
 * mission and the key. Live goes from beat to beat: GiveAnswers carries out the answers that are
 * due, and Act draws at most one event, such as a newcomer, a line, a shared win, a card request
 * or a departure. The club's Clock marks how far this has come, so that no beat is played twice.
 */
using Server.Events.Album;

namespace Server.Events.Clans;

// What the imagined mates do. Time passes in beats, and what happens in one follows from the club's seed and the beat's
// number: so it is the same whether the player watches or comes back days later.
public sealed partial class ClubLife
{
    private const long Beat = 10 * Minute;

    /// <summary>Of a long absence only the last days are played out.</summary>
    private const long Remembered = 7 * TimeMark.Day;

    internal void CatchUp()
    {
        // Only the club that says yes first is looked at. If none was asked, the default pair has
        // a null id and nothing happens.
        var (id, time) = state.Applied.OrderBy(static asked => asked.Value).FirstOrDefault();
        if (id != null && time <= call.Now && Find(id) is { } accepting) Enter(accepting, time);
        if (state.Club is not { } club) return;
        if (club.SeasonStart != season.Start)
        {
            // The old season is played to its own end before its mission and the season are
            // closed, and the points are cleared only then. The time since belongs to the new
            // season and is played below.
            Live(club, club.SeasonEnd);
            EndMission(club);
            EndSeason(club);
            (club.Points, club.Banked, club.HasKey) = (0, 0, false);
            (club.SeasonStart, club.SeasonEnd) = (season.Start, season.End);
        }
        Live(club, call.Now);
        RunMission(club);
        CheckKey(club);
    }

    private void Live(Club club, long until)
    {
        // Starts with the first beat after the clock: from minute 25 that is beat 3 at minute 30,
        // and from minute 30 it is beat 4, as beat 3 has been played.
        for (var beat = Math.Max(club.Clock, until - Remembered) / Beat + 1; beat * Beat <= until; beat++)
        {
            GiveAnswers(club, beat * Beat);
            Act(club, (int)beat, beat * Beat);
        }
        // Takes the answers that fall due between the last beat and the given time.
        GiveAnswers(club, until);
        // The clock never runs back, even when the given time lies before it.
        club.Clock = Math.Max(club.Clock, until);
    }

    private void Act(Club club, int beat, long time)
    {
        var crowd = Crowd(club);
        // Each decision in a beat has a question number of its own, so that one draw doesn't
        // settle two things. They start at 20, apart from the 12 and 13 that answers use.
        double Chance(int question) => crowd.Chance(beat, 20 + question);
        // The list must have entries, as there is nothing to pick from an empty one.
        T Pick<T>(IReadOnlyList<T> from, int question) => from[(int)(Chance(question) * from.Count)];

        // A young club fills quickly. The last seats stay free for a while.
        var room = (double)(MostMembers - 1 - SizeOf(club)) / MostMembers;
        // Below three mates somebody comes in about 0.7 of the beats. Later the share of free
        // seats counts: half of them free gives 0.12 * 0.5 = 0.06, a fifth only 0.02 * 0.2 =
        // 0.004.
        if (Chance(0) < (club.Mates.Count < 3 ? 0.7 : room > 0.4 ? 0.12 * room : 0.02 * room))
        {
            // Where the player leads a private club, newcomers leave a request and don't join at
            // once. Five open requests from the last day are the most, and NextRival moves on only
            // when one is posted.
            if (club is { Leads: true, Type: Club.Private })
            {
                var waiting = club.Chat.Count(m => m is { Type: (int)MsgTypeEnum.PlayerJoin, State: 0 }
                    && time < m.Time + TimeMark.Day);
                if (waiting < 5) Post(club, MsgTypeEnum.PlayerJoin, club.NextRival++, time);
            }
            else Admit(club, club.NextRival++, time);
            return;
        }
        if (club.Mates.Count == 0) return;
        var mate = Pick(club.Mates, 1);
        // The divisor makes small clubs quieter. With 4 mates it is 0.3 + 0.2 = 0.5, so a line
        // needs a draw below 0.055 instead of 0.11; from 14 mates on it is 1. Results that match
        // no case leave the beat empty.
        switch (Chance(2) / Math.Min(1, 0.3 + club.Mates.Count / 20.0))
        {
            case < 0.11:
                // In turns, so that nobody repeats what has just been said.
                var line = rules.Lines[(int)((club.LastId * 7 + club.Seat) % rules.Lines.Count)];
                Post(club, MsgTypeEnum.Chat, mate.Rival, time, line: line);
                break;
            case < 0.14:
                Post(club, MsgTypeEnum.Jackpot, mate.Rival, time, SharedWin(Pick(rules.Machines, 3)));
                mate.Likes += (int)(Chance(4) * club.Mates.Count / 2);
                break;
            // With the album closed, a result in this range matches no case, since the next one
            // begins at 0.17.
            case < 0.17 when Album.IsOpen(call):
                var cards = Enumerable.Range(0, Album.Rules(call).CardCount)
                    .Where(static card => AlbumRules.TypeOf(card) == AlbumRules.Standard).ToList();
                var held = DictionaryUtil.GetListValue(call.Player.State, Album.Key, "State",
                    nameof(AlbumState.Counts));
                // The stored state holds plain objects, so this matches a long above 1: the player
                // keeps one card and has another to give. No stored list means no spares.
                var spare = cards.FindAll(card => held?.ElementAtOrDefault(card) is > 1L);
                // If there are spares, seven requests in ten ask for one of them, so that the
                // player can often help.
                var wanted = Pick(spare.Count > 0 && Chance(4) < 0.7 ? spare : cards, 3);
                Post(club, MsgTypeEnum.Card, mate.Rival, time, Place(wanted));
                break;
            // The leader stays, and the others leave only while the club is more than half full.
            case >= 0.17 and < 0.174 when !mate.Leads && club.Mates.Count > MostMembers / 2:
                Dismiss(club, mate, time);
                break;
        }
    }

    /// <summary>A mate will answer the player's message, between so many minutes from now.</summary>
    private void Expect(Club club, Message message, double from, double to)
    {
        // The draw depends on the message's id, so the wait comes out the same each time. Between
        // 2 and 12 minutes, a draw of 0.5 gives 7.
        var minutes = from + (to - from) * Crowd(club).Chance((int)message.Id, 12);
        club.Answers.Add(new Answer { To = message.Id, Time = message.Time + (long)(minutes * Minute) });
    }

    private void GiveAnswers(Club club, long until)
    {
        // Alone in the club, the player waits for its first member.
        if (club.Mates.Count == 0) return;
        // FindAll makes a new list, so the loop may remove from Answers.
        foreach (var answer in club.Answers.FindAll(answer => answer.Time <= until))
        {
            // Removed before the message is looked up, so that an answer to one no longer kept
            // goes too.
            club.Answers.Remove(answer);
            if (club.Chat.Find(message => message.Id == answer.To) is not { } asked) continue;
            var chance = Crowd(club).Chance((int)asked.Id, 13);
            var mate = club.Mates[(int)(chance * club.Mates.Count)];
            // Keeps the chat in order: an answer due at 10:02 behind a message of 10:05 is dated
            // 10:05, but the shift never goes beyond the given time.
            var time = Math.Max(answer.Time, Math.Min(club.Chat[^1].Time, until));
            void Write(List<string> lines) =>
                Post(club, MsgTypeEnum.Chat, mate.Rival, time, line: lines[(int)(asked.Id % lines.Count)]);

            switch ((MsgTypeEnum)asked.Type)
            {
                case MsgTypeEnum.Card:
                    state.Cards.Add(CardOf(Json.ParseDict(asked.Text)));
                    state.CardsAt = answer.Time;
                    asked.State = Everybody;
                    mate.Likes++;
                    var change = new Dict { ["messageId"] = asked.Id, ["msgState"] = (long)asked.State };
                    call.Say(new Dict { ["type"] = (long)MsgTypeEnum.RefreshStatus, ["message"] = Json.Write(change) });
                    Post(club, MsgTypeEnum.Notice_SendGift, Message.Player, time);
                    break;
                case MsgTypeEnum.Jackpot:
                    club.Likes += 1 + (int)(chance * club.Mates.Count / 2);
                    Write(["Thanks for the gift!", "[emoji_9]", "What a spin!"]);
                    break;
                case MsgTypeEnum.Notice_Join when !club.Leads:
                    Write(rules.Welcomes);
                    break;
                case MsgTypeEnum.Chat:
                    Write(rules.Answers);
                    break;
            }
        }
    }

    /// <summary>
    /// Gives the lowest seat that is free, so places of those who left are used again. The player
    /// isn't among the mates and is tested apart.
    /// </summary>
    private static int FreeSeat(Club club) =>
        Enumerable.Range(1, 31).First(seat => seat != club.Seat && !club.Mates.Exists(mate => mate.Seat == seat));

    private void Admit(Club club, int rival, long time)
    {
        club.Mates.Add(new Mate { Rival = rival, Seat = FreeSeat(club), Joined = time });
        Post(club, MsgTypeEnum.Notice_Join, rival, time);
    }

    private void Dismiss(Club club, Mate mate, long time)
    {
        // Banked before the mate is removed, so that the club keeps the points earned so far.
        club.Banked += PointsOf(club, mate, time);
        club.Mates.Remove(mate);
        Post(club, MsgTypeEnum.Notice_Quit, mate.Rival, time);
    }
}
