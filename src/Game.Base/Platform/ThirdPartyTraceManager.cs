/*
 * Gathers the parameters of each report and hands them to one tracer. Trace lays the manager's
 * values over the caller's and sends the result through TraceKeyEvent, which some reports call
 * directly. Two clock readings are shared between calls: appOpenTime, set at creation and after a
 * pause, and enterMachineTime, set by Main_2_Trace for Main_3_Trace. Level, balance and machine
 * are read when the report is made.
 */
using System.Globalization;
using Parameters = System.Collections.Generic.Dictionary<string, string>;

namespace Game.Platform;

/// <summary>
/// Reports key moments under short codes, each with parameters of one letter: U player, L level, V VIP level, A
/// balance, G machine, F whether in a machine, R days since registration, S spins. The rest is the caller's.
/// </summary>
public sealed class ThirdPartyTraceManager
{
    public const string OPEN_APP = "T01", DURATION = "T02", LOAD_START = "T011", LOAD_END = "T012", LOAD_ERROR = "T013",
    CLICK_ICON = "T06",
        MAIN_2 = "T08", MAIN_3 = "T09", FIRST_EXIT_MACHINE = "T0A_F", OUT_OF_CURRENCY = "T0B", SHOP_1 = "T0C",
        SHOP_ERROREXIT = "T0C1", SHOP_2 = "T0D",
        SHOP_3 = "T0E", USER_STATUS = "T0F", CURRENCY_CHANGE = "T0G", ADV_RDA_ENTRY_CLICK = "T0O",
        ADV_RDA_ENTRY_SHOW = "T0R", LEVEL_CHANGE = "T0Q",
        DOWNLOAD_MACHINE_FAIL = "T1X", DOWNLOAD_MACHINE_SUCCESS = "T1Y";

    readonly IThirdPartyTracer _tracer = new PolyTracer();
    double appOpenTime, enterMachineTime;

    /// <summary>
    /// Runs when Instance is first read, so that first use is what sends the opening report and
    /// starts the duration.
    /// </summary>
    ThirdPartyTraceManager()
    {
        appOpenTime = Now;
        TraceKeyEvent(OPEN_APP);
    }

    public static ThirdPartyTraceManager Instance => Singleton<ThirdPartyTraceManager>.getInstance(needClear: false);

    static double Now => Stage.Current.Clock.Real;
    static UserProfile Profile => UserProfile.Instance;
    static PlayContext Place => PlayContext.Current;
    static string Uid => AccountManager.Instance.uid;
    static string InMachine => Place.Machine == null ? "0" : "1";

    /// <summary>
    /// Counts stretches of 24 hours since registration, not calendar days, and starts at 1: after
    /// 90,000,000 ms the division gives 1 and the result is 2.
    /// </summary>
    static string Days => Text((TimeUtils.CurrentTimeMilliSeconds() - Profile.getPlayer().registTime) / 86_400_000 + 1);

    public void TraceKeyEvent(string key) => _tracer.TraceKeyEvent(key, new Parameters());
    public void TraceKeyEvent(string key, string value) => _tracer.TraceKeyEvent(key, value);
    /// <summary>
    /// A missing set of parameters is sent as an empty one, so the tracer gets a dictionary either
    /// way.
    /// </summary>
    public void TraceKeyEvent(string key, Parameters? parameters) => _tracer.TraceKeyEvent(key, parameters ?? []);
    public void TraceKeyCountEvent(string key) => _tracer.TraceKeyCountEvent(key);
    public void GuestLogin() => _tracer.GuestLogin(Uid);
    public void FacebookLogin() => _tracer.FacebookLogin(Uid);
    public void InitDurationReport() => _tracer.InitDurationReport(Uid);

    /// <summary>The receipt itself stays with the shop.</summary>
    public void TracePurchaseReport() => _tracer.tracePurchase(Uid);

    /// <summary>
    /// A pause reports the time since the last opening or return; coming back restarts the measure,
    /// so time spent away isn't counted.
    /// </summary>
    public void OnPause(bool paused)
    {
        if (paused) APP_DURATION();
        else appOpenTime = Now;
    }

    public void APP_DURATION() => TraceKeyEvent(DURATION, new Parameters { ["U"] = Uid, ["T"] = SinceOpen });
    public void LOAD_START_Trace(string value) => TraceKeyEvent(LOAD_START, value);
    public void LOAD_END_Trace(Parameters? paras = null) => Trace(LOAD_END, paras, ("D", SinceOpen));
    public void LOAD_ERROR_Trace(Parameters? paras = null) => TraceKeyEvent(LOAD_ERROR, paras);
    public void LOBBY_ICON_Trace(string id) => TraceKeyEvent(CLICK_ICON, id);

    /// <summary>
    /// Has to come before Main_3_Trace, which measures its D from the time noted here.
    /// </summary>
    public void Main_2_Trace(Parameters? paras = null)
    {
        enterMachineTime = Now;
        Trace(MAIN_2, paras, ("U", Uid), ("M", "0"), ("G", Place.LastMachine));
    }

    /// <summary>
    /// D is seconds with their fraction since Main_2_Trace, written with a point in any culture.
    /// Without that earlier call it would count from the clock's zero.
    /// </summary>
    public void Main_3_Trace(Parameters? paras) => Trace(MAIN_3, paras, ("U", Uid), ("M", "0"),
        ("D", ((float)(Now - enterMachineTime)).ToString(CultureInfo.InvariantCulture)), ("L", Text(Profile.lv)),
            ("G", Place.LastMachine));

    public void FIRST_EXIT_MACHINE_Trace() => Trace(FIRST_EXIT_MACHINE, null, ("U", Uid));

    public void OUT_OF_CURRENCY_Trace() =>
        Trace(OUT_OF_CURRENCY, null, ("U", Uid), ("M", "0"), ("G", Place.LastMachine),
        ("C", Text(Profile.coin)), ("L", Text(Profile.lv)), ("S", Text(Profile.spinCount)), ("R", Days));

    public void Purchase_Show_Trace(Parameters? paras) => Shop(SHOP_1, paras);
    public void Purchase_Error_Trace(Parameters? paras) => Shop(SHOP_ERROREXIT, paras);
    public void Purchase_Buy_Trace(Parameters? paras) => Shop(SHOP_2, paras);

    /// <summary>
    /// Doesn't use Shop, because closing also reports level and VIP level, and fixed zeros for D
    /// and B.
    /// </summary>
    public void Purchase_Close_Trace(Parameters? paras) =>
        Trace(SHOP_3, paras, ("U", Uid), ("M", "0"), ("L", Text(Profile.lv)),
        ("V", Text(Profile.vipLevel)), ("D", "0"), ("B", "0"), ("F", InMachine), ("G", Place.LastMachine));

    /// <summary>
    /// The letter C changes its meaning with the code: opened machines here, the balance in
    /// OUT_OF_CURRENCY_Trace and the added coins in CURRENCY_CHANGE_Trace.
    /// </summary>
    public void USER_STATUS_Trace() =>
        Trace(USER_STATUS, null, ("U", Uid), ("L", Text(Profile.lv)), ("V", Text(Profile.vipLevel)),
        ("A", Text(Profile.coin)), ("C", Text(PlayContext.OpenMachines())),
            ("D", "0"));

    /// <param name="coinsType">Name of an <see cref="AddCoinType"/>, or the command of a claim.</param>
    public void CURRENCY_CHANGE_Trace(string coinsType, long addCoins) =>
        Trace(CURRENCY_CHANGE, null, ("U", Uid), ("M", "0"), ("O", "0"),
        ("G", Place.LastMachine), ("A", Text(Profile.coin)), ("L", Text(Profile.lv)), ("S", Text(Profile.spinCount)),
            ("R", Days), ("E", coinsType), ("C", Text(addCoins)));

    public void LEVEL_CHANGE_Trace(Parameters? paras = null) =>
        Trace(LEVEL_CHANGE, paras, ("U", Uid), ("M", "0"), ("G", Place.LastMachine), ("L", Text(Profile.lv)));

    /// <summary>
    /// In the two download reports V is the program's version, not the VIP level, and L here is a
    /// fixed "0".
    /// </summary>
    public void DOWNLOAD_MACHINE_FAIL_Trace(Parameters? paras) =>
        Trace(DOWNLOAD_MACHINE_FAIL, paras, ("U", Uid), ("V", Device.Current.Version), ("L", "0"));
    public void DOWNLOAD_MACHINE_SUCCESS_Trace(Parameters? paras) =>
        Trace(DOWNLOAD_MACHINE_SUCCESS, paras, ("U", Uid), ("V", Device.Current.Version));

    /// <summary>
    /// Whole seconds, with the fraction cut off: 12.9 gives "12".
    /// </summary>
    string SinceOpen => Text((long)(Now - appOpenTime));

    void Shop(string code, Parameters? paras) =>
        Trace(code, paras, ("U", Uid), ("M", "0"), ("F", InMachine), ("G", Place.LastMachine));

    /// <summary>The manager's letters win over the caller's.</summary>
    void Trace(string code, Parameters? paras, params ReadOnlySpan<(string Letter, string Value)> own)
    {
        // The letters are written into the caller's own dictionary, which keeps them after the
        // call; a new one is made only for null. If a caller passes L as "7" to
        // DOWNLOAD_MACHINE_FAIL_Trace, "0" is sent.
        paras ??= [];
        foreach (var (letter, value) in own) paras[letter] = value;
        TraceKeyEvent(code, paras);
    }

    /// <summary>
    /// The invariant culture keeps the numbers in one form whatever language the machine is set to.
    /// </summary>
    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
