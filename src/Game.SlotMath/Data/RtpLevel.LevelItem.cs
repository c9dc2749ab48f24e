namespace Game.Slots.Data;

public sealed partial class RtpLevel
{
    /// <summary>
    /// One kind of outcome to aim at. The roll at the spin's start decides whether and for what; then each draw is
    /// tested.
    /// </summary>
    public sealed class LevelItem
    {
        /// <summary>A rate of this much is certain.</summary>
        public const long factor = 10000;

        /// <summary>At most so many draws are thrown away.</summary>
        public int maxCount;

        public int featureRate;
        public int winRate;
        public int jackpotRate;

        // The wanted win in bets.
        public float minWin;
        public float maxWin;

        /// <summary>An item that takes return away also refuses features beside a small win.</summary>
        public bool forceNowin;

        /// <summary>Outcomes tested since the roll.</summary>
        public int count;

        public bool isJackpot;

        public LevelItem(Dict info) : this(
            DictionaryUtil.GetFloatValue(info, 0, "WinRate"), DictionaryUtil.GetFloatValue(info, 0, "FeatureRate"),
            DictionaryUtil.GetFloatValue(info, 0, "JackpotRate"), DictionaryUtil.GetIntValue(info, 500, "MaxCount"))
        {
            this.info = info;
            forceNowin = DictionaryUtil.GetBoolValue(info, true, "ForceNowin");
            SetWinRange(DictionaryUtil.GetFloatValue(info, 0, "MinWin"),
                DictionaryUtil.GetFloatValue(info, 0, "MaxWin"));
        }

        /// <summary>Rates as fractions.</summary>
        public LevelItem(float winRate, float featureRate, float jackpotRate, int maxCount)
        {
            this.winRate = (int)(winRate * factor);
            this.featureRate = (int)(featureRate * factor);
            this.jackpotRate = (int)(jackpotRate * factor);
            this.maxCount = maxCount;
        }

        public Dict? info { get; }
        public bool isNormalWin { get; private set; }
        public bool isFeatrue { get; private set; }

        /// <summary>The item wants more than usual, not less.</summary>
        public bool add { get; private set; }

        public void SetWinRange(float minWin, float maxWin) => (this.minWin, this.maxWin) = (minWin, maxWin);

        /// <summary>The roll. A "Minus" item keeps the rates that it works out here.</summary>
        public bool vaild(string status, bool isLocalJackpot, float deltaRtp, int minusRtp)
        {
            isNormalWin = isFeatrue = isJackpot = false;
            count = 0;
            add = status != "Minus";
            if (featureRate == 0 && winRate == 0 && jackpotRate == 0) return false;
            if (!add && minusRtp > 0 && deltaRtp > 0)
            {
                var rate = (int)(Math.Min(deltaRtp, minusRtp) * factor / deltaRtp);
                if (featureRate > 0) featureRate = rate;
                if (winRate > 0) winRate = rate;
            }
            return (isFeatrue = Roll() < featureRate) || (isNormalWin = Roll() < winRate)
                || (isJackpot = isLocalJackpot && Roll() < jackpotRate);
        }

        /// <summary>True when the outcome doesn't fit and another draw is allowed.</summary>
        /// <param name="currentHitFeature">The outcome holds a feature.</param>
        /// <param name="currentWin">In bets.</param>
        /// <param name="currentHitJackpot">The outcome holds a jackpot.</param>
        public bool NeedCreate(bool currentHitFeature, double currentWin, bool currentHitJackpot)
        {
            count++;
            var fits = add
                ? isNormalWin && minWin <= currentWin && currentWin <= maxWin && (currentWin != 0 || !currentHitFeature)
                    || isFeatrue && currentHitFeature || isJackpot && currentHitJackpot
                : isNormalWin && currentWin < minWin && !(forceNowin && currentHitFeature)
                    || isFeatrue && !currentHitFeature;
            return !fits && count <= maxCount;
        }

        private static float Roll() => (float)(SlotServices.Current.Random.NextDouble() * factor);
    }
}
