/*
 * Keeps a sign-in button in step with a user id stored in SharedPrefs. A click while signed out
 * runs SignIn, whose callback binds the account, stores the id and sends a message that makes
 * listening buttons show the signed-in state. A click while signed in deletes the id. Subclasses
 * change the looks through OnLogin and OnUnLogin, which Show calls.
 */
using System.Runtime.CompilerServices;

namespace Game.Social;

/// <summary>Binds the account to the second sign-in. Signing out only forgets the id on this machine.</summary>
public class AppleButton : ClickBehaviour
{
    public const string AppleUserIdKey = "AppleUserId", ON_APPLE_LOGIN_SUCCESS = "onAPPLELoginSuccess";

    bool isLogin;

    [ModuleInitializer]
    internal static void Register() => GameHooks.AccountChanged.Add(2, "second sign-in", static type =>
    {
        if (type != AccountType.Apple) Logout();
    });

    public static bool HasKey() => SharedPrefs.HasKey(AppleUserIdKey);
    public static void Logout() => SharedPrefs.DeleteKey(AppleUserIdKey);

    protected override void Created()
    {
        if (!IAppleAuthManager.Current.IsSupported)
        {
            // Returning before the listener is set leaves an unsupported button hidden and deaf to
            // the success message.
            Node.ActiveSelf = false;
            return;
        }
        base.Created();
        Listen(ON_APPLE_LOGIN_SUCCESS, () => Show(true));
        if (!HasKey()) return;
        // Shown as signed in on the strength of the stored id, until the check below answers.
        Show(true);
        CheckCredentialStatusForUserId(SharedPrefs.GetString(AppleUserIdKey));
    }

    protected virtual void OnUnLogin() => Node.ActiveSelf = true;
    protected virtual void OnLogin() { }

    protected override void OnClick()
    {
        if (!isLogin)
        {
            SignIn();
            return;
        }
        Show(false);
        Logout();
    }

    public void SignIn() => IAppleAuthManager.Current.Login(OnLoginCallBack, error =>
    {
        CloudReport.LogEvent("AppleLoginError", DictionaryUtil.LogData("message", error));
        isLogin = false;
    });

    /// <summary>
    /// Transferred changes nothing; another state than Authorized deletes the id. An error only
    /// shows signed out and keeps the id, so the next creation checks again.
    /// </summary>
    public void CheckCredentialStatusForUserId(string userId) => IAppleAuthManager.Current.GetCredentialState(userId,
        state =>
    {
        if (state == CredentialState.Transferred) return;
        if (state != CredentialState.Authorized) Logout();
        Show(state == CredentialState.Authorized);
    }, _ => Show(false));

    static void OnLoginCallBack(string userId)
    {
        CloudReport.LogEvent("AppleLoginSuccess");
        // Known from now on, and not before: a bind that fails would else pass for one that has worked.
        AccountManager.Instance.BindSignup<BindUpRequest>(_ =>
        {
            SharedPrefs.SetString(AppleUserIdKey, userId);
            Stage.Current.Bus.Send(ON_APPLE_LOGIN_SUCCESS);
        }, null, userId, new Dict { ["userId"] = userId }, AccountType.Apple);
    }

    void Show(bool signedIn)
    {
        // Answers to a sign-in or a check can arrive after the button is gone.
        if (!this.Exists()) return;
        isLogin = signedIn;
        if (signedIn) OnLogin();
        else OnUnLogin();
    }
}
