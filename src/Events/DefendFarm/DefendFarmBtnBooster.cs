/*
 * Sells booster spins for gems. Created writes the configured price and count, Buy spends the gems
 * and books the reward, and OnBought tells the owner and opens the booster dialog. The gems leave
 * the profile before the booking is answered, so a failure has to return them.
 */
namespace Events.DefendFarm;

/// <summary>Buys booster spins for gems, which come back when that fails.</summary>
public sealed class DefendFarmBtnBooster : Component
{
    /// <summary>
    /// True while a booking is unanswered, so a second tap can't spend the gems again.
    /// </summary>
    bool _buying;

    public Action? BtnCallBack { get; set; }

    static int Price => QMConfig.Instant.GetIntValue(0, DefendFarmManager.Key, "BoosterGems");
    static Dict? Booster => QMConfig.Instant.GetDictionaryValue(DefendFarmManager.Key, "BoosterReward");

    protected override void Created()
    {
        Node.Write("GemsPanel/Text", Price);
        Node.Write("Spins", $"BOOST {DictionaryUtil.GetIntByKey(Booster, "Count")} SPINS");
        Node.OnTap("", Buy);
    }

    void Buy()
    {
        // Price reads the configuration on each use; one copy keeps the check, the spending and
        // the booking at the same amount.
        var (profile, price) = (UserProfile.Instance, Price);
        if (_buying) return;
        if (profile.gems < price)
        {
            IDialogOpener.Current.Open(new("GemsNotEnoughDialog", null, AtOnce: true));
            return;
        }
        _buying = true;
        List<object?> reward = Booster == null ? [] : [Booster];
        Dict ask = new() { ["useGems"] = price, ["type"] = DefendFarmManager.Key, ["reward"] = reward };
        // SpendGems returns the action that undoes it, kept for a failed booking.
        var giveBack = profile.SpendGems(price, ask);
        Payout.Book(0, AddCoinType.useGems, ask, success =>
        {
            // Cleared on both outcomes, or a failed purchase would leave the button dead.
            _buying = false;
            if (success) OnBought();
            else giveBack();
        });
    }

    void OnBought()
    {
        BtnCallBack?.Invoke();
        DefendFarmManager.Instance.OpenDialog("DefendFarmBoosterDialog", part: "Booster");
    }
}
