namespace Game.Rules;

/// <summary>The "type" of a chat message.</summary>
public enum MsgTypeEnum
{
    RefreshStatus, Notice_Quit, Notice_Join, Notice_SendGift, Notice_Jackpot, Notice_Mission, PlayerJoin, Chat, Card,
    Jackpot, Notice_Appoint, Notice_Remove, Mission,
}
