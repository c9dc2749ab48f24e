using System.Collections;
using System.Globalization;
using Engine.Animation;
using Engine.Audio;
using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Resources;
using Game.Social;

namespace Game.Startup;

/// <summary>
/// The way from the start to the lobby: the console, sign-up, resources, the lobby's scene. Each takes a quarter of the
/// bar. Then a known player enters, and others choose how to.
/// </summary>
public sealed class ScreenLoad : Component
{
    const int TOTAL_STEP = 4;
    const double LongestPainting = 5;
    const float LeavingTime = 0.25f;

    [Child("LoadPanel/Slider")] Slider ScreenSlider = null!;
    [Child("LoadPanel/Slider/Text")] Label TxtPer = null!;
    [Child("LoadPanel/Slider/DescText")] Label TxtDesc = null!;
    [Child("LoginPanel")] Node LoginPanel = null!;
    [Child("LoadPanel")] Node LoadPanel = null!;
    [Child("LoginPanel/GuestButton")] Button mBtnGuest = null!;
    [Child("LoginPanel/AccountPanel/FacebookLogin")] Button? mBtnFacebook = null;
    [Child("LoginPanel/AccountPanel/AppleLogin")] Button? mBtnApple = null;

    readonly Dictionary<string, string> parasDict = [];
    float displayProgress, tgtProgress;
    bool signOK;
    SceneLoad? async;

    protected override void Created()
    {
        DeleteUID();
        QMCross.IsEnterLobby = false;
        TxtPer.Text = "0%";
        TxtDesc.Text = "";
        mBtnGuest.Clicked.Add(OnBtnGuest);
        Run(LoadingMainCoroutine());
        QMCross.CallKeepScreenOn(true);
        Listen(FacebookSocial.ON_FACEBOOK_LOGIN_SUCCESS, OnFBButton);
        Listen("onAPPLELoginSuccess", OnAppleButton);
        FacebookSocial.Instance.Init(OnBindFacebook);
        AppsFlyerTrackerCallbacks.Start(onGetConversionDataClick);
        _ = SoundLibrary.Of(Stage).Preload();
    }

    IEnumerator LoadingMainCoroutine()
    {
        yield return ActiveGameConsoleCoroutine();
        (parasDict["F"], parasDict["U"], parasDict["P"]) = ("1", "0", "0");
        ThirdPartyTraceManager.Instance.LOAD_START_Trace(parasDict["F"]);
        yield return SignCoroutine();
        if (GDPR.IsShowGDPRDialog()) IDialogOpener.Current.Open(new("GDPR1Dialog", null));
        yield return LoadResourceCoroutine();
        yield return LoadingSenceCoroutine();
        // The lobby tells of the gift for signing in only while that isn't booked.
        if (!BalanceOutbox.Instance.Holds(AddCoinType.facebook)) yield return BalanceOutbox.Instance.CatchUp();
        ThirdPartyTraceManager.Instance.LOAD_END_Trace(parasDict);
        OnLoadingEnd();
    }

    IEnumerator ActiveGameConsoleCoroutine()
    {
        GameConsole.ActiveGameConsole(true);
        for (var fraction = 0f; !GameConsole.HasActiveGameConsole() || !GameConsole.isStart || !Device.Current.Ready()
            || !AppsFlyerTrackerCallbacks.didReceive;)
        {
            Refresh(0, fraction += Clock.Step * 0.25f);
            yield return GameConsole.isStart && Device.Current.Trouble() is { } trouble ? Tell(trouble) : null;
        }
        Refresh(0, 1);
    }

    static IEnumerator Tell(Trouble trouble)
    {
        var read = false;
        IDialogOpener.Current.Open(new(nameof(TroubleDialog), null, AtOnce: true)
        {
            Init = dialog => ((TroubleDialog)dialog).Show(trouble),
            Close = () => read = true,
        });
        yield return Wait.Until(() => read);
        trouble.Then();
    }

    IEnumerator SignCoroutine()
    {
        AccountManager.Instance.Signup<SlotSignup>(SignOK, SignFail);
        for (var fraction = 0f; !signOK;)
        {
            Refresh(1, fraction += Clock.Step * 0.25f);
            yield return null;
        }
        Refresh(1, 1);
    }

    IEnumerator LoadResourceCoroutine()
    {
        var resources = ResourceManager.Instance;
        yield return resources.Load();
        while (!resources.isForceLoadComplete)
        {
            if (resources.downloadSize > 0)
            {
                parasDict["U"] = "1";
                TxtDesc.Text = string.Create(CultureInfo.InvariantCulture,
                    $"Downloading {resources.downloadSize * (1 - resources.progess):N2}MB");
            }
            Refresh(2, resources.progess);
            yield return null;
        }
        TxtDesc.Text = "";
        if (resources.isUnwritable)
        {
            yield return Tell(Trouble.Unsaved(Device.Current.DataPath, static () => { }));
            yield return LoadResourceCoroutine();
            yield break;
        }
        AssetBundleManager.SetSourceAssetBundleURL();
        Refresh(2, 1);
    }

    IEnumerator LoadingSenceCoroutine()
    {
        async = Scenes.Of(Stage).Load("Lobby", hold: true);
        while (async.Progress < 0.9f || AssetBundleManager.AssetBundleManifestObject == null)
        {
            Refresh(3, async.Progress);
            yield return null;
        }
        Refresh(3, 1);
        while (displayProgress < tgtProgress) yield return null;
    }

    /// <summary>Sets how far the bar is to go. The steps don't wait for it.</summary>
    void Refresh(int step, float part) =>
        tgtProgress = MathF.Max(tgtProgress, (MathF.Min(part, 1) + step) / TOTAL_STEP);

    /// <summary>
    /// The bar moves a hundredth a frame, and never back. Once everything is there, nobody should wait for a bar.
    /// </summary>
    protected override void Update()
    {
        if (displayProgress < tgtProgress) ChangeLoading(displayProgress += tgtProgress < 1 ? 0.01f : 0.15f);
    }

    void ChangeLoading(float showProgress)
    {
        showProgress = MathF.Min(showProgress, 1);
        TxtPer.Text = Utilities.TestPercentString(showProgress);
        // A sliver of the bar always shows.
        ScreenSlider.Value = MathF.Max(showProgress, 0.014f);
    }

    void SignOK()
    {
        signOK = true;
        KeepAliveManager.Instance.OnCommonKeepAliveInit(static connection => GameHooks.Connecting.Run(connection));
        var tags = string.Join('_', Utilities.ListObjectToListString(GroupConfig.GetList("userTage")));
        if (tags == "") tags = "default";
        CloudReport.LogEvent("Tags", new Dict { ["tags"] = tags });
        ThirdPartyTraceManager.Instance.TraceKeyEvent("T0_label", new Dictionary<string, string>
        {
            ["U"] = AccountManager.Instance.uid, ["label"] = tags,
            ["L"] = FormattableString.Invariant($"{UserProfile.Instance.lv}"),
        });
    }

    static void onGetConversionDataClick(string conversionDataJson) =>
        AppsFlyerTrackerCallbacks.didData("",
            DictionaryUtil.GetDictStringByKey(Json.ParseDict(conversionDataJson), "af_status"));

    void SignFail() => signOK = false;

    /// <summary>Forgets everything once the moment has come at which the account was to be deleted.</summary>
    public static void DeleteUID()
    {
        if (!SharedPrefs.HasKey("deleteTime")) return;
        var time = SharedPrefs.GetLong("deleteTime");
        if (time == 0) time = GroupConfig.deleteUserTime();
        // Without a real moment no deletion is due.
        if (time <= 0 || time >= TimeUtils.CurrentTimeMilliSeconds()) return;
        if (ISocialNetwork.Current.IsLoggedIn) FacebookSocial.Instance.FaceBookLogout();
        SharedPrefs.DeleteAll();
        SharedPrefs.Save();
        // They have read it already, and would save it again for the next player.
        Singleton<AccountManager>.Clear();
        Singleton<UserProfile>.Clear();
        GroupConfig.Forget();
    }

    void OnLoadingEnd()
    {
        // A sign-in that was cut short has bound nothing, and begins anew.
        if (ISocialNetwork.Current.IsLoggedIn
            && AccountManager.Instance.accountInfo.accountType == AccountType.Visitor)
            FacebookSocial.Instance.FaceBookLogout();
        // Who has his account deleted is asked: he would stand in the lobby's question again.
        if (ISocialNetwork.Current.IsLoggedIn || AppleButton.HasKey()
            || Device.Current.GoesOn && GroupConfig.deleteUserTime() == -1)
        {
            EnterLobby();
            return;
        }
        if (mBtnApple != null) mBtnApple.Node.ActiveSelf = false;
        mBtnFacebook?.Clicked.Add(() =>
        {
            Rest(true);
            FacebookSocial.Instance.Loggin(failed: () => Rest(false));
        });
        var bonus = Utilities.ThousandSeparatorNumber(GroupConfig.fBindBonus);
        var network = ISocialNetwork.Current.Name;
        LoginPanel.Write("CoinsText", $"Get <size=60>{bonus}</size> FREE COINS WHEN YOU "
            + (network == "" ? "SIGN IN!" : $"LOGIN WITH {network.ToUpperInvariant()}!"));
        LoginPanel.Switch("CoinsText", GroupConfig.IsNewAccount);
        Fade.In(LoginPanel);
        Fade.Out(LoadPanel);
    }

    /// <summary>Stays over the lobby until all of it is painted, and fades.</summary>
    IEnumerator Uncover()
    {
        var (scenes, renderer, latest) =
            (Scenes.Of(Stage), SceneRenderer.Of(Stage), Stage.Clock.Real + LongestPainting);
        scenes.Keep(Node);
        renderer.Cover = Node;
        DialogManager.Instance.LetLook(LongestPainting + 1);
        Node.SiblingIndex = 0;
        // It is drawn once before it can be known what is missing, and a slow computer takes five steps for a picture.
        while ((scenes.Name != "Lobby" || scenes.Age < 0.1 || renderer.Painting) && Stage.Clock.Real < latest)
            yield return null;
        renderer.Cover = null;
        var group = Node.GetOrAdd<Group>();
        DialogManager.Instance.LetLook(LeavingTime + 0.5);
        Tween.Run(1f, 0f, LeavingTime, alpha => group.Alpha = alpha, end: Node.Destroy, owner: this);
    }

    void EnterLobby()
    {
        Run(Uncover());
        if (async != null) async.Allow = true;
        GameConsole.firstInited = true;
        QMCross.FirstExeDeeplink();
        QMCross.ExeOnEnterLobby();
        SignInBonus.Pay();
        switch (++UserProfile.Instance.LoginCount)
        {
            case 1:
                CloudReport.SendEventLog("af_LoginA");
                ThirdPartyTraceManager.Instance.TraceKeyEvent("T_LoginA");
                AdjustEventConstants.LoginA();
                break;
            case 8:
                CloudReport.SendEventLog("af_LoginB");
                AdjustEventConstants.LoginB();
                ThirdPartyTraceManager.Instance.TraceKeyEvent("T_LoginB");
                break;
        }
    }

    /// <summary>
    /// One tap is enough: what it has begun takes a while, and a second one would begin something else.
    /// </summary>
    void Rest(bool rests)
    {
        if (Destroyed) return;
        foreach (var button in (Button?[])[mBtnFacebook, mBtnApple, mBtnGuest])
            if (button != null) button.Interactable = !rests;
    }

    void OnFBButton()
    {
        Rest(true);
        EnterLobby();
    }

    void OnAppleButton()
    {
        OnFBButton();
        ThirdPartyTraceManager.Instance.GuestLogin();
    }

    void OnBtnGuest()
    {
        Rest(true);
        EnterLobby();
        ThirdPartyTraceManager.Instance.GuestLogin();
    }

    static void OnBindFacebook(Node? mCoinStartPos)
    {
        if (AccountManager.Instance.accountInfo.accountType == AccountType.Facebook)
            ThirdPartyTraceManager.Instance.FacebookLogin();
        SignInBonus.Pay(mCoinStartPos);
    }
}
