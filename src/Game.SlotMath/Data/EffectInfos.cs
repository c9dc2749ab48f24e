namespace Game.Slots.Data;

/// <summary>What the win presentation shows of a spin: one entry for each award, in their order.</summary>
public sealed class EffectInfos
{
    public List<SymbolAnimation> sAni = [];

    public sealed class SymbolAnimation
    {
        public SymbolAnimation() { }

        public SymbolAnimation(AwardPayLine awardPayLine)
        {
            t = (int)awardPayLine.awardType;
            v = awardPayLine.v;
            lx = awardPayLine.LineIndex;
            j = awardPayLine.jackpotIndex;
            n = awardPayLine.n;
            sxs.EnsureCapacity(awardPayLine.symbolIndexs.Count);
            foreach (var cell in awardPayLine.symbolIndexs) sxs.Add([cell.rIdx, cell.sInR]);
            axs.EnsureCapacity(awardPayLine.awardPlayAnimationIds.Count);
            foreach (var id in awardPayLine.awardPlayAnimationIds) axs.Add((int)id);
        }

        /// <summary>The award's type.</summary>
        public int t;

        public double v;

        /// <summary>The pay line; below 0 for none.</summary>
        public int lx;

        /// <summary>The jackpot; -1 for none.</summary>
        public int j;

        /// <summary>The winning cells: column and place in the column.</summary>
        public List<int[]> sxs = [];

        /// <summary>An <see cref="AnimationState"/> for each cell.</summary>
        public List<int> axs = [];

        public string? n;
    }
}
