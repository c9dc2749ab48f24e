namespace Game.Account;

/// <summary>The game's sign-up: its reply is handed to every manager.</summary>
public sealed class SlotSignup : SignupRequest
{
    public SlotSignup() => response = new SlotSignupResponse();

    public sealed class SlotSignupResponse : SignupResponse
    {
        /// <summary>
        /// During maintenance the server answers with a plain notice instead of an envelope; the start then waits on
        /// it.
        /// </summary>
        public override void OnResponse(BaseRequest request)
        {
            if (!request.isError() && request.GetRespondCode() == 200
                && request.GetDownLoadText() is ['{', .., '}'] text &&
                Json.ParseDict(text) is { } plain && plain.ContainsKey("notice"))
                INotices.Current.OpenNotice(plain);
            else base.OnResponse(request);
        }

        public override void OnSuccessed(BaseRequest request)
        {
            GameHooks.SignedUp.Run(userData ?? [], to: GameHooks.AccountReady - 1);
            base.OnSuccessed(request);
            if (hasError) TraceError(request);
            else GameHooks.SignedUp.Run(userData!, from: GameHooks.AccountReady + 1);
        }

        public override void OnFailed(BaseRequest request)
        {
            TraceError(request);
            base.OnFailed(request);
        }

        static void TraceError(BaseRequest request)
        {
            if (!request.IsOOPSRetry)
                ThirdPartyTraceManager.Instance.LOAD_ERROR_Trace(new() { ["F"] = "0", ["E"] = "0" });
        }
    }
}
