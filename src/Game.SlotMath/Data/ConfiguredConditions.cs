/*
 * Wraps the entries of a "UserStatusCondition" selection so that strips can be chosen through
 * IConditions. Select builds the entries once; the selector then tests them again at each
 * CheckCondition and hands out the first that holds.
 */
using Game.Actions.Conditions;

namespace Game.Slots.Data;

/// <summary>Chooses strips by the game's own conditions, in play and in simulation alike.</summary>
public sealed class ConfiguredConditions : IConditions
{
    public IResultSelector Select(Dict? entries) =>
        new Selector(new SelectManager<Entry>(entries, "UserStatusCondition"));

    sealed class Entry : ResultSelect, IResultSelect
    {
        bool IResultSelect.IsSatisfy => IsSatisfy;
        string IResultSelect.Result => Result;

        /// <summary>
        /// An entry without a condition always holds, so those after it are never reached.
        /// </summary>
        public override bool CheckSatisfy()
        {
            try
            {
                return IsSatisfy = conditionUnit == null || conditionUnit.IsSatisfy();
            }
            catch (Exception e)
            {
                // A condition that throws is reported and counts as not met, so the draw goes on
                // with the next entry.
                SlotServices.Current.Report($"condition {name}: {e.Message}");
                return IsSatisfy = false;
            }
        }
    }

    sealed class Selector(SelectManager<Entry> entries) : IResultSelector
    {
        /// <summary>
        /// Shared answer for "nothing holds"; CheckSatisfy is never called on it.
        /// </summary>
        static readonly Entry None = new();

        // Asked before every draw, so without anything new.
        public IResultSelect CheckCondition()
        {
            foreach (var entry in entries.resultSelects)
                if (entry.CheckSatisfy()) return entry;
            return None;
        }
    }
}
