/*
 * Handles the hunt's chests from the board to their contents. A box under the piece is taken into
 * a free slot by PickUp, its timer is started by Unlock, and Collect opens it once the time is
 * over. Buy skips the wait for gems, for a box in a slot or one still on the board. Conjure spends
 * the full magic on adding or raising boxes ahead of the piece. Collected, Placed and Upgraded
 * hold node numbers, and together with the rules' map they decide what BoxOn finds.
 */
namespace Server.Events.TreasureHunt;

public sealed partial class TreasureHuntEvent
{
    private const string BoxA = TreasureHuntRules.Box + "A", BoxB = TreasureHuntRules.Box + "B",
        BoxC = TreasureHuntRules.Box + "C";
    private const long Minute = 60_000;

    /// <summary>The magic works on nodes this far ahead.</summary>
    private const int MagicReach = 36;

    /// <summary>
    /// Collected comes first, so a node whose box is gone stays empty whatever else is listed for
    /// it. A raised box is still reported by its former type; Take applies the upgrade.
    /// </summary>
    private string? BoxOn(Call call, TreasureHuntState state, int node) => state.Collected.Contains(node) ? null
        : state.Placed.Contains(node) ? BoxB : Rules(call).KindOn(node) is var kind && TreasureHuntRules.IsBox(kind)
        ? kind : null;

    private string? BoxHere(Call call, TreasureHuntState state) => BoxOn(call, state, state.Node);

    /// <summary>Takes the box under the piece off the board; an upgraded one is of the next type.</summary>
    private string Take(Call call, TreasureHuntState state)
    {
        // With no box here this refuses before the node is marked, so nothing changes.
        var type = BoxHere(call, state) ?? throw new Refusal("There is no chest here");
        state.Collected.Add(state.Node);
        return !state.Upgraded.Contains(state.Node) ? type : type == BoxA ? BoxB : BoxC;
    }

    /// <summary>Without a free slot the box stays, and is offered for gems.</summary>
    private Dict PickUp(Call call, TreasureHuntState state)
    {
        // The lowest free slot is used. The fallback is -1 because 0 is a real slot.
        var slot = Enumerable.Range(0, Rules(call).Slots)
            .FirstOrDefault(slot => state.Boxes.All(box => box.Slot != slot), -1);
        if (slot < 0)
        {
            // The node isn't marked as collected, so Buy can still find the box while the piece
            // stands on it.
            ServerEvents.Tell(call,
                new() { ["Result"] = Show, ["TriggerPoint"] = "", ["Para"] = new Dict { ["Type"] = "GemsBox" } });
            return [];
        }
        state.Boxes.Add(new() { Slot = slot, Type = Take(call, state) });
        return Told(call, [state.Boxes[^1]]);
    }

    /// <summary>
    /// Puts new boxes on the board, or raises some. Where there is nothing to work on, the magic is kept.
    /// </summary>
    private Dict Conjure(Call call, TreasureHuntState state, bool places)
    {
        var rules = Rules(call);
        if (state.Magic < rules.MagicRolls) throw new Refusal("The magic isn't ready yet");
        // From node 10 this looks at 11 to 46, short of the last node, which is kept for the final
        // award. New boxes need an empty stone; raising needs a type A or B that hasn't been
        // raised, so no box goes up twice.
        var nodes = Enumerable.Range(state.Node + 1, MagicReach).Where(node => node < rules.NodeCount && (places
            ? rules.On(node) == null && !state.Placed.Contains(node)
            : BoxOn(call, state, node) is BoxA or BoxB && !state.Upgraded.Contains(node))).ToList();
        // New boxes are spread at random over the nearest eight empty nodes. Raising keeps the
        // order of the board, so the closest boxes are raised first.
        if (places) nodes = [.. nodes.Take(Reach).OrderBy(_ => call.World.Random.Next())];
        if (nodes.Count > 0) state.Magic = 0;
        (places ? state.Placed : state.Upgraded).AddRange(nodes.Take(rules.MagicBoxes).Order());
        return new() { ["serverBoxDict"] = Placed(state), ["LevelUpBoxList"] = state.Upgraded };
    }

    private Dict Collect(Call call, TreasureHuntState state)
    {
        var box = Asked(call, state);
        // End is 0 until Unlock starts the timer, so a box that was never started is refused like
        // one still running.
        if (box.End == 0 || box.End > call.Now) throw new Refusal("This chest is still locked");
        state.Boxes.Remove(box);
        Open(call, box.Type);
        return [];
    }

    /// <summary>
    /// A balance update: starts a timer, or takes gems. Prices are the server's, whatever the request names.
    /// </summary>
    private Amount Deal(Call call)
    {
        var state = Playing(call);
        // Each branch acts on the state and returns a price in gems, 0 when it is free. The price
        // is positive here and is turned into a deduction at the end.
        var gems = call.Text("feature") switch
        {
            "UnlockTreasureBox" => Unlock(call, state),
            "TreasureBox" => Buy(call, state),
            "Clown" => PassClown(call, state),
            _ => throw new Refusal("Nothing to buy"),
        };
        if (gems > call.Player.Gems) throw new Refusal("Not enough gems");
        // Built after the action, so the client gets the slots and the board as they are now.
        call.Reply[Key] = DictionaryUtil.MergeDictionary(Section(call, state), Whole(call, state));
        return new(0, -gems);
    }

    private long Unlock(Call call, TreasureHuntState state)
    {
        var box = Asked(call, state);
        // Asking again for a started box changes nothing, so a repeated request can't restart its
        // timer.
        if (box.End > 0) return 0;
        // Only one timer runs at a time. Boxes that are done but not collected have an End in the
        // past and don't block.
        if (state.Boxes.Any(other => other.End > call.Now)) throw new Refusal("Another chest is being unlocked");
        box.End = call.Now + Minutes(call, box.Type) * Minute;
        return 0;
    }

    private long Buy(Call call, TreasureHuntState state)
    {
        long minutes;
        if (call.Body.ContainsKey("slotIndex"))
        {
            var box = Asked(call, state);
            // An unstarted box costs its whole time, a finished one nothing. In between, the
            // started minute counts in full: 90,000 ms left make 1 + 1 = 2 minutes.
            minutes = box.End == 0 ? Minutes(call, box.Type)
                : box.End > call.Now ? (box.End - call.Now) / Minute + 1 : 0;
            state.Boxes.Remove(box);
            Open(call, box.Type);
        }
        else
        {
            if (call.Number("nowNode") != state.Node) throw new Refusal("There is no chest here");
            // The time has to be read before Take, which marks the node so that BoxHere finds
            // nothing any more. Without a box the empty type only gets as far as Take, which
            // refuses.
            minutes = Minutes(call, BoxHere(call, state) ?? "");
            Open(call, Take(call, state));
        }
        return minutes * DictionaryUtil.GetLongByKey(Config(call), "TimeToGems", 100);
    }

    private long PassClown(Call call, TreasureHuntState state)
    {
        if (state.ClownNumbers.Count == 0 || state.ClownBeaten) throw new Refusal("No clown is in the way");
        // This leaves the clown as if all his numbers had been rolled. His reward isn't paid here
        // but by PayClown, on the next request.
        state.ClownHits = state.ClownNumbers.Count;
        return DictionaryUtil.GetLongByKey(Config(call), "ClownGems", 100);
    }

    private void Open(Call call, string type) => Rewards.HoldBack(call, () =>
        Rewards.Pay(call, Show, "CollectTreasureBox", Contents(call, type), new() { ["Type"] = "TreasureBox" }));

    /// <summary>
    /// All of "reward", and one draw from "more" if that has entries. The draw is made anew on each
    /// call, so call this once for each box that is opened.
    /// </summary>
    private List<object?> Contents(Call call, string type) =>
    [
        .. DictionaryUtil.GetListValue(Rules(call).Boxes, type, "reward") ?? [],
        .. DictionaryUtil.GetListValue(Rules(call).Boxes, type, "more") is [_, ..] more
            ? [Rewards.Draw(call, more)] : Array.Empty<Dict>(),
    ];

    private static HeldBox Asked(Call call, TreasureHuntState state) =>
        state.Boxes.Find(box => box.Slot == call.Number("slotIndex")) ?? throw new Refusal("This slot is empty");

    private long Minutes(Call call, string type) =>
        DictionaryUtil.GetLongValue(Config(call), 0L, "TreasureBoxTime", type);

    /// <summary>
    /// Time is the type's full unlocking time in minutes, while EndTime is a moment in
    /// milliseconds, 0 for a box not started.
    /// </summary>
    private Dict Told(Call call, List<HeldBox> boxes) => new(boxes.Select(box => KeyValuePair.Create($"{box.Slot}",
        (object?)new Dict { ["Type"] = box.Type, ["Time"] = Minutes(call, box.Type), ["EndTime"] = box.End })));

    private static Dict Placed(TreasureHuntState state) => new(state.Placed.Select(static node =>
        KeyValuePair.Create($"{node}", (object?)new List<object?> { Awards.Of(BoxB, 1) })));
}
