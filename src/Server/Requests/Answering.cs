namespace Server.Requests;

/// <summary>
/// Runs a request's handler as one transaction. A request that comes again gets its first answer and changes nothing.
/// </summary>
internal sealed class Answering(World world)
{
    /// <returns>The reply's JSON text.</returns>
    public string Answer(string path, Envelope.Request request)
    {
        if (Json.ParseDict(request.Body) is not { } body) return Finish(new Dict { ["error"] = "Bad request" });
        try
        {
            return Finish(world.Run(request.Uid, body, call => Once(path, call), request.Command));
        }
        catch (Refusal refusal)
        {
            if (refusal is TimeIsUp) return Finish(new Dict { ["error"] = refusal.Message, ["timeIsUp"] = true });
            world.Log($"{path} refused: {refusal.Message}");
            return Finish(new Dict { ["error"] = refusal.Message });
        }
    }

    private Dict Once(string path, Call call)
    {
        var (uid, id) = (call.Uid, call.Text(Envelope.RequestId));
        if (id != "" && world.Database.Reply(uid, id) is { } first) return (Dict)Json.Parse(first)!;

        Routes.Find(path)(call);
        call.Finish();
        world.Setup.OnAnswered?.Invoke(path, call);
        if (call.Config.Count > 0 && !call.Reply.ContainsKey("config")) call.Reply["config"] = Json.Write(call.Config);
        // A sign-up may run again; its reply is large and would only grow old.
        if (path == Signup.Path) return call.Reply;
        if (call.Gain > call.Known) call.Reply[AccountManager.WonCoins] = call.Gain - call.Known;
        if (id != "") world.Database.SaveReply(uid, id, Json.Write(call.Reply));
        return call.Reply;
    }

    /// <summary>The clock is read last: a kept answer must not set the client's clock back.</summary>
    private string Finish(Dict reply)
    {
        reply["tm"] = world.Now;
        return Json.Write(reply);
    }
}
