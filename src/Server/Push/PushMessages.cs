namespace Server.Push;

/// <summary>What clients say on the push channel, by "messageId".</summary>
internal static class PushMessages
{
    private static readonly Dictionary<int, Action<World, string, Dict>> Table = new()
    {
        // The greeting after each connect: from now on the player listens.
        [1] = (world, uid, _) =>
        {
            world.Jackpots.PushTo(uid);
            world.Tell(uid);
        },
        // A win has been shown, so the standings in which it counts may be too.
        [2] = (world, uid, _) => world.Tell(uid),
    };

    /// <summary>Takes all that is said on the chat's channel, its greeting included.</summary>
    public static Action<World, string, Dict>? Chat { get; set; }

    public static void Take(World world, string uid, Dict message)
    {
        var id = DictionaryUtil.GetIntByKey(message, "messageId");
        if (Table.TryGetValue(id, out var take)) take(world, uid, message);
        else world.Log($"Nobody takes push message {id}.");
    }
}
