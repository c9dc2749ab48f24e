using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A dish of the menu, with how far the player is from cooking it.</summary>
/// <param name="materials">Null without a recipe.</param>
public sealed record CookingMasterDish(string id, string name, List<CookingMasterDishMaterial>? materials)
{
    public bool IsCompleted => Kitchen.CheckDishIsCompleted(id);

    /// <summary>Also when it has been cooked before.</summary>
    public bool IsCanCook => materials?.TrueForAll(static material => material.IsFull) == true;

    public int NeedCount => materials?.Sum(static material => material.needCount) ?? 0;

    public float GetProgress() => materials is [_, ..] ? materials.Average(static material => material.Progress) : 0;
}
