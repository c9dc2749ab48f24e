/*
 * Holds the current Player in one shared instance, starting with a new one.
 */
namespace Game.Core;

public sealed partial class AccountManager
{
    AccountManager() { }
    public static AccountManager Instance => Singleton<AccountManager>.getInstance(needClear: false);
    public Player player { get; set; } = new();
}
