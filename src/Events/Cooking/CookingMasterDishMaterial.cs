using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>What a dish needs of one material. All dishes draw on the same stock.</summary>
public sealed record CookingMasterDishMaterial(string id, string name, string dishId = "", int target = 0)
{
    public int count => Kitchen.GetDishMaterialCount(id);
    public int needCount => Math.Max(0, target - count);
    public bool IsFull => count >= target;
    public float Progress => IsFull ? 1 : (float)count / target;
    public string ProgressText => $"{count}/{target}";
}
