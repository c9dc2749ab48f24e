/*
 * Turns game milestones into "milestone" notes for Trackers. The parameterless methods go through
 * Track, which looks up a token by the method's name; LevelUp is handed its token, and Purchase
 * sends the fixed name "purchase" with the sale's details.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Game.Platform;

/// <summary>
/// Milestones for the second attribution service. Each has a token in the settings, under "AdjustEvents".
/// </summary>
public static class AdjustEventConstants
{
    public static void LoginA() => Track();
    public static void LoginB() => Track();
    public static void PA() => Track();
    public static void PB() => Track();
    public static void PPA() => Track();
    public static void PPB() => Track();
    public static void T0C3() => Track();
    public static void T0C4() => Track();
    public static void T0E() => Track();
    public static void T0E1() => Track();
    public static void T0E2() => Track();
    public static void T0E3() => Track();
    public static void T0E4() => Track();
    public static void MissionLv7() => Track();
    public static void PurchasePackage() => Track();
    public static void TUTORIAL_COMPLETION() => Track();

    /// <param name="token">From the configuration.</param>
    public static void LevelUp(string token) => AdjustTrackEvent(token);

    public static void AdjustTrackEvent(string token)
    {
        // A milestone with an empty token is dropped silently.
        if (token != "") Trackers.Current.Note("milestone", token);
    }

    /// <summary>
    /// The invariant culture keeps a point in the price: 4.99 becomes "4.99" even where a comma is
    /// usual.
    /// </summary>
    public static void Purchase(double revenue, string skuName, string pid) => Trackers.Current.Note("milestone",
        "purchase", new Dict
    {
        ["ad_content_id"] = pid, ["ad_quantity"] = "1", ["ad_price"] = revenue.ToString(CultureInfo.InvariantCulture),
        ["ad_content_type"] = skuName, ["ad_currency"] = "USD",
    });

    /// <summary>
    /// The compiler fills in the caller's name, so MissionLv7() looks up "MissionLv7"; renaming a
    /// method changes its settings key.
    /// </summary>
    static void Track([CallerMemberName] string name = "") => AdjustTrackEvent(QuillmoreSettings.AdjustEvent(name));
}
