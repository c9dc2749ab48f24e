using System.Globalization;
using Engine.Graphics;

namespace Game.Lobby.News;

/// <summary>A label that tells the level limit of the list of events. It is empty while there is none.</summary>
public sealed class GameNewsLevelLimitText : Component
{
    /// <summary>The level stands at {0}.</summary>
    public string mTextFormat = "{0}";

    protected override void Created()
    {
        var level = EventListDataManager.Instance.GetLevelLimit();
        MonoFun.SetTextWithEmpty_text(Get<Label>(),
            level < 0 ? "" : mTextFormat.Replace("{0}", level.ToString(CultureInfo.InvariantCulture)));
    }
}
