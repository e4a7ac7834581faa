/*
 * Turns the cells of one sheet row into template references, and offers each as a name and as a
 * template. Whether a member is missing is judged by its template, not by its name.
 */
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Engine.Content;

namespace Quillmere.Economy;

/// <summary>The family of one egg. All but the egg may be missing.</summary>
public sealed class EggNestChestSet(ExcelRow row)
{
    private readonly PrefabRef _egg = new(row["Egg"]);
    private readonly PrefabRef _nest = new(row["Nest"]);
    private readonly PrefabRef _chest = new(row["Chest"]);
    private readonly PrefabRef _vault = new(row["Vault"]);

    public string EggPrefabName => _egg.Name;

    public string NestPrefabName => _nest.Name;

    public string EggChestPrefabName => _chest.Name;

    public string NestVaultPrefabName => _vault.Name;

    public Template? EggPrefab => _egg.Prefab;

    public Template? NestPrefab => _nest.Prefab;

    public Template? EggChestPrefab => _chest.Prefab;

    public Template? NestVaultPrefab => _vault.Prefab;

    public bool NullNest => NestPrefab is null;

    /// <summary>
    /// EggNestChestMap asks this before it looks up the chest's definition by name.
    /// </summary>
    public bool NullChest => EggChestPrefab is null;

    public bool NullVault => NestVaultPrefab is null;
}
