namespace Spare.Tools;

/// <summary>Whether the program is new enough for its data. It always is: the server decides at sign-up.</summary>
public sealed class UpdateVersionMgr
{
    UpdateVersionMgr() { }

    public static UpdateVersionMgr Instance => Singleton<UpdateVersionMgr>.getInstance();

    public bool CheckVersionValid() => true;
}
