using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>What a dish needs of one material. All dishes draw on the same stock.</summary>
public sealed record CookingMasterDishMaterial(string id, string name, string dishId = "", int target = 0)
{
    public int count => Kitchen.GetDishMaterialCount(id);

    /// <summary>What is missing once the orders before it have taken theirs.</summary>
    public int needCount => Math.Clamp(target + takenBefore - count, 0, target);

    public bool IsFull => count >= target;
    public float Progress => IsFull ? 1 : (float)count / target;
    public string ProgressText => $"{count}/{target}";

    int takenBefore => Kitchen.GetDishListNowLevel().TakeWhile(dish => dish.id != dishId)
        .Where(static dish => !dish.IsCompleted)
        .Sum(dish => dish.materials?.Find(material => material.id == id)?.target ?? 0);
}
