/*
 * Lists the inbox letters without building all rows in a single frame. ListNew queues the letters
 * not yet seen, at the start and at each inbox update, and Update takes one from the queue per
 * frame, makes its row and initialises it. When the queue runs empty, the sprite actions gathered
 * by then are run.
 */
using Engine.Animation;
using Engine.Graphics;
using Game.Actions;
using Game.Resources;
using Game.Social.Gifts;

namespace Game.Inbox;

/// <summary>The letters, one more each frame. Those that come while it is open follow at the end.</summary>
public class InboxList : Component
{
    [Child("ScrollView/Viewport/Content")] Node itemParent = null!;
    [Child("EmptyPanel")] Group canvasGroup = null!;

    readonly Queue<QMEvent> _waiting = [];
    /// <summary>
    /// Ids stay here after their letters are gone, so no letter gets a second row when the inbox is
    /// updated.
    /// </summary>
    readonly HashSet<string> _listed = [];

    protected override void Created()
    {
        Listen(EventManager.UpdateInboxMsg, ListNew);
        ListNew();
    }

    protected override void Update()
    {
        if (!_waiting.TryDequeue(out var letter)) return;
        // A letter may have been removed while it waited in the queue, so it is looked up again
        // before a row is made.
        if (EventManager.Instance.GetSeverEventByID(letter.eventID) != null && Row(letter) is { } row)
        {
            itemParent.Add(row);
            row.Get<FacebookGiftItem>()?.Init(letter);
            row.Get<InboxItemUI>()?.InboxItemUIInit(letter);
        }
        // Reached only in a frame that took a letter, so it runs once per emptied queue, even if
        // the last letter gave no row.
        if (_waiting.Count == 0) ResManager.Instance.DoLoadSpriteAction();
    }

    void ListNew()
    {
        OpenEmptyPanel();
        foreach (var letter in EventManager.Instance.GetInboxQmEvent())
            if (_listed.Add(letter.eventID)) _waiting.Enqueue(letter);
    }

    public void OpenEmptyPanel()
    {
        if (EventManager.Instance.GetInboxQmEvent().Count > 0) canvasGroup.Alpha = 0;
        else Tween.To(() => canvasGroup.Alpha, 1, 0.3f, alpha => canvasGroup.Alpha = alpha, owner: this);
    }

    /// <summary>A friend's gift, the letter's own row from a bundle, the one that it names, or the plain one.</summary>
    static Node? Row(QMEvent letter)
    {
        if (letter.Result == "FaceBook") return Templates.Load("GiftItem");
        // A row that cannot be loaded from the bundle falls through to the named template, and an
        // unknown name to "InboxItem".
        var (path, bundle) = (Field("ResourcePath"), Field("BundleName"));
        if (path != "" && ResourceManager.LoadFromBundleAndInstantiate(path, bundle) is { } own) return own;
        var named = "InboxItem_" + Field("prefab");
        return Templates.Load(Templates.Has(named) ? named : "InboxItem");

        string Field(string key) => letter.GetParaStringByPath("inbox", key);
    }
}
