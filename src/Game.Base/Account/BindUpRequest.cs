namespace Game.Account;

/// <summary>Binds a login of another kind to the account.</summary>
public class BindUpRequest : SignupRequest
{
    public BindUpRequest() => response = new BindupResponse();

    public class BindupResponse : MessageRespond
    {
        readonly string uidBackup = AccountManager.Instance.uid;

        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            var account = AccountManager.Instance;
            // Of the reply's configuration only this is taken: it says whether the bonus for signing in is due.
            var config = Json.ParseDict(DictionaryUtil.GetDictStringByKey(userData, "config"));
            QMConfig.Instant.GetDictionaryValue(GroupConfig.GROUP_CONFIG)?["isNewAccount"] =
                DictionaryUtil.GetBoolValue(config, false, GroupConfig.GROUP_CONFIG, "isNewAccount");
            account.OnBindupOK(userData);
            var type = account.accountInfo.accountType;
            Stage.Current.Bus.Send("BindFacebookMsg", type);
            if (account.uid != uidBackup)
            {
                // The login belongs to another account, which needs a start of its own.
                GameHooks.AccountChanged.Run(type);
                account.SetSigning();
                INotices.Current.LoadLoadingScene();
            }
            GameHooks.Bound.Run(userData!);
        }

        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            AccountManager.Instance.OnBindFail();
        }
    }
}
