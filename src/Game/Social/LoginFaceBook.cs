using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Social;

/// <summary>Starts the login. Its queue goes on meanwhile, since a login that is given up tells nobody.</summary>
public sealed class LoginFaceBook(Dict? para, Dict? log) : QMAction(para, log)
{
    [ModuleInitializer]
    internal static void Register() =>
        ActionTable.Add(nameof(LoginFaceBook), static (para, log) => new LoginFaceBook(para, log));

    protected override void Do()
    {
        FacebookSocial.Instance.Loggin();
        onEnd();
    }
}
