using System.Collections;

namespace Keepfall.Game;

/// <summary>A row of "castle_under_skin".</summary>
/// <param name="IsShow">It is listed even for a player who lacks it.</param>
/// <param name="SkipPath">The jump to the place where players get it; empty for none.</param>
public sealed record PedestalSkinInfo(int ID, bool IsShow, string SkipPath, string SkipHint, string NotGetHint)
{
    public bool IsUnlock => ZUserData.instance?.PedestalSkins?.Contains(ID) == true;

    /// <summary>The one in use, then the owned ones, then the rest; each group by "show_weight".</summary>
    public static PedestalSkinInfo[] Listed(int inUse) =>
    [
        .. (GamePara.PEDESTAL_SKIN_DATAS ?? []).OrderBy(row => row.GetVal("show_weight", 0)).Select(FromRow).Where(skin => skin.IsShow || skin.IsUnlock)
            .OrderByDescending(skin => skin.ID == inUse).ThenByDescending(skin => skin.IsUnlock),
    ];

    static PedestalSkinInfo FromRow(Hashtable row) =>
        new(row.GetVal("item_id", 0), row.GetVal("is_show", false), row.GetVal("jump", ""), row.GetVal("skip_hint", ""), row.GetVal("show_string", ""));
}
