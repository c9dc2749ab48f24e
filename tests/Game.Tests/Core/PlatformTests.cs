/*
 * Exercises the link parser and the waiting lists of QMCross, the frame average, reminders, the
 * log with its unsent events, and the opening of addresses. Tests that depend on time move it with
 * Stage.Advance instead of waiting. Exceptions thrown inside callbacks do not end a test: they are
 * collected and read back with TakeErrors.
 */
using Game.Core;
using Game.Data;
using Game.Platform;

namespace Game.Tests.Core;

public class PlatformTests : CoreFixture
{
    /// <summary>
    /// A repeated name keeps its first place and takes the last value, so a=1 and a=3 give a single
    /// "a":"3". An equals sign at the very start does not split, which makes "=2" a name with an
    /// empty value. A null address gives an empty base and an empty tree.
    /// </summary>
    [Theory]
    [InlineData("game://open?rs_t=abc&n=1", "game://open", """{"rs_t":"abc","n":"1"}""")]
    [InlineData("game://open?a", "game://open", "{}")]
    [InlineData("game://open?a=1&=2&b&a=3", "game://open", """{"a":"3","=2":"","b":""}""")]
    [InlineData(null, "", "{}")]
    public void Deep_links(string? url, string baseUrl, string parameters)
    {
        QMCross.ParseUrl(url, out var parsed, out var found);
        Assert.Equal((baseUrl, parameters), (parsed, found.ToString()));
    }

    [Fact]
    public void What_waits_for_the_lobby_runs_once_whatever_fails()
    {
        var ran = new List<string>();
        QMCross.onDeeplink = info => ran.Add((string)info["baseUrl"]!);
        QMCross.IsEnterLobby = false;
        // The lobby has not been entered, so the link must wait. It may show up once in the result
        // although three calls that could run it follow.
        QMCross.ExeDeeplink("game://a?x=1");
        QMCross.AddOnEnterLobbyAction(() => throw new FormatException("broken"));
        QMCross.AddOnEnterLobbyAction(() => ran.Add("credit"));
        QMCross.FirstExeDeeplink();
        QMCross.ExeOnEnterLobby();
        // The second call adds nothing, so the first one must have emptied the list, including the
        // action that threw.
        QMCross.ExeOnEnterLobby();
        // Once the lobby has been entered there is nothing to wait for, and the action runs within
        // this call.
        QMCross.AddOnEnterLobbyAction(() => ran.Add("at once"));
        Assert.Equal(["game://a", "credit", "at once"], ran);
        Assert.Equal("broken", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Timed_notes_end_in_order_and_survive_errors()
    {
        var ran = new List<string>();
        var end = ServerTime.Now.AddSeconds(1);
        // The third argument runs while the note is waiting. It throws, yet the note still ends
        // and runs "a".
        QMCross.AddNotify(new Notify(end, () => ran.Add("a"), () => throw new FormatException("each frame"), "key"));
        // This note adds another from its own ending, with an end that has already passed. The
        // list therefore changes while it is being worked through, and "c" must still run, after
        // "b".
        QMCross.AddNotify(new Notify(end, () => QMCross.AddNotify(new Notify(end, () => ran.Add("c")))));
        QMCross.AddNotify(new Notify(end, () => ran.Add("b")));
        Assert.NotNull(QMCross.GetNotify("key"));
        Stage.Advance(0.5);
        Assert.Empty(ran);
        Stage.Advance(1);
        Assert.Equal(["a", "b", "c"], ran);
        Assert.Null(QMCross.GetNotify("key"));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void One_slow_frame_hardly_moves_the_average()
    {
        var average = new AverageFrame(100);
        // A hundred frames of 1 ms leave the average at 1/60, so shorter frames count as 1/60 of a
        // second.
        for (var i = 0; i < 100; i++) average.ChangeFrame(0.001f);
        Assert.Equal(1f / 60, average.GetAverageTime(true), 5);
        average.ChangeFrame(5);
        // The slow frame replaces one of 100 samples: 1/60 + (5 - 1/60) / 100 is about 0.0665
        // seconds.
        Assert.Equal(1f / 60 + (5 - 1f / 60) / 100, average.GetAverageTime(true), 4);
        // A pause makes the average 0 for callers that pass true; with false the measured value is
        // still returned.
        average.SetPause(true);
        Assert.Equal(0, average.GetAverageTime(true));
        Assert.NotEqual(0, average.GetAverageTime(false));
    }

    [Fact]
    public void Reminders_use_each_text_once_and_skip_what_is_broken()
    {
        // "Bad" has a start that cannot be read, and is reported once by name. "Full" has a text
        // but no time, and gives no alarm and no error.
        QMConfig.Instant.Merge(Json.ParseDict("""
            {"LocalNotifications": {
                "SevenDayBonus": {"Next": {"RepeatTimes": 3, "Texts": ["a", "b", "c"],
                    "TimeSlices": [{"Start": "2020-01-01 18:00", "End": "2020-01-01 19:00"}]}},
                "Week": {"Bad": {"RepeatTimes": 1, "TimeSlices": [{"Start": "x"}]}},
                "HourBonus": {"Full": {"RepeatTimes": 1, "Texts": ["full"]},
                    "Left": {"RepeatTimes": 1, "Texts": ["left"], "AfterTwoSeconds": 30}}}}
            """));
        var alarms = LocalNotificationManager.Alarms();
        Assert.Equal(["a", "b", "c", "left"], alarms.Select(a => a.Content).Order());
        // Flags run on from 20000 without gaps, so a skipped reminder uses up no number.
        Assert.Equal([20000, 20001, 20002, 20003], alarms.Select(a => a.Flag));
        var tomorrow = SystemTime.OnTheWall(SystemTime.Now).Date.AddDays(1);
        // The slice is dated 2020 but the alarms fall tomorrow between 18 and 19 o'clock on the
        // wall clock: the time of day counts, not the date.
        Assert.All(alarms.Take(3), a => Assert.InRange(
            SystemTime.OnTheWall(TimeUtils.ToDateTimeFromMillTimeStamp(a.StartTime)),
            tomorrow.AddHours(18), tomorrow.AddHours(19)));
        Assert.StartsWith("Reminder Bad:", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Logs_keep_no_secrets_and_unsent_events_wait_for_the_next_run()
    {
        CloudReport.SetPara();
        var para = new Dict { ["token"] = "t0ps3cret", ["code"] = 5 };
        // The secret values sit in two places, under a key of the tree and as a parameter inside
        // the name. Both must be missing from the log while the harmless uid stays.
        CloudReport.LogCodeException("Sign-in:uid=7&rs_t=g1ft", para);
        CloudReport.LogError("Broken", new Dict { ["error"] = new string('x', 501) });
        var log = File.ReadAllText(Path.Combine(Folder, "log.txt"));
        Assert.Contains("uid=7", log);
        Assert.DoesNotContain("t0ps3cret", log);
        Assert.DoesNotContain("g1ft", log);

        // Pausing writes the unsent events to CloudEvent, and resuming removes the file again. The
        // error text of 501 characters is kept with 500.
        QuillmoreSdkObject.Instance.OnApplicationPause(true);
        var kept = Json.ParseList(File.ReadAllText(Path.Combine(Folder, "CloudEvent")))!;
        Assert.Equal("Broken", DictionaryUtil.GetDictStringByKey((Dict)kept[^1]!, "name"));
        Assert.Equal(500, DictionaryUtil.GetStringValue((Dict)kept[^1]!, "", "Para", "error").Length);
        QuillmoreSdkObject.Instance.OnApplicationPause(false);
        Assert.False(File.Exists(Path.Combine(Folder, "CloudEvent")));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Only_web_pages_and_mail_are_opened()
    {
        var opened = new List<string>();
        var device = new Device { Opener = uri => opened.Add(uri.Scheme) };
        // Web and mail addresses reach the opener. Other schemes, a bare file name, an empty text
        // and null are passed over without an exception.
        foreach (var url in new[] { "https://a.example", "mailto:a@b.example", "file:///bin/sh", "calc.exe",
            "javascript:1", "", null })
            device.OpenUrl(url);
        Assert.Equal(["https", "mailto"], opened);
    }
}
