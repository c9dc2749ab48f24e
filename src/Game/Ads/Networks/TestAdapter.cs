/*
 * Lets ads be tried without a network: load draws a result and reports it to the handler, and Play
 * reports opening, any payment and closing around a dialog.
 */
using Game.Dialogs;

namespace Game.Ads.Networks;

/// <summary>For developers: three loads in ten fail, and a notice takes the ad's place.</summary>
public sealed class TestAdapter(QMAdConfigElement config, AdGroupHandler handler) : AdAdapter(config, handler)
{
    /// <summary>
    /// Seeded by the length of the unit's id, so a unit meets the same run of successes and
    /// failures at each start.
    /// </summary>
    readonly Random _random = new(config.adUnitId.Length);
    bool _isLoad;

    public override bool isLoad() => _isLoad;

    public override void load()
    {
        base.load();
        _isLoad = _random.NextDouble() < 0.7;
        if (_isLoad) adHandler.HandleLoaded("", config);
        else adHandler.HandleFailedToLoad("Random load error", config);
    }

    protected override void Play(string placement)
    {
        // One load serves one showing.
        _isLoad = false;
        adHandler.HandleOpening("", config);
        var pays = adHandler.adType == ADType.Reward;
        DialogManager.OpenAtOnce<TestRewardDialog>(null, dialog => dialog.Text.Text = $"{adHandler.adType} ad test",
            () =>
            {
                if (pays) Pay();
                adHandler.HandleClosed("", config);
            });
    }
}
