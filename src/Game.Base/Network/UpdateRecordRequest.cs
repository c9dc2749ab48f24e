namespace Game.Network;

/// <summary>Stores some of the player's records; nobody waits for it.</summary>
public sealed class UpdateRecordRequest(Dict? paraDict)
    : BaseWebRequest(QMConfig.getAccountURL() + "updateUserRecord", new Dict(paraDict ?? []), new MessageRespond());
