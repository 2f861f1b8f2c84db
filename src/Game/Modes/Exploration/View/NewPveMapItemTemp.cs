/*
 * Shows one item of the map and answers taps on it. ItemShow takes the item from the scroll entry,
 * puts its model in place and then applies statuses by the item's type. If the model has a
 * template object, the view borrows it, and ItemHidden gives it back. The _template field holds
 * that loan in between, so ItemHidden must run before the view takes another item. A tap opens the
 * dialog that fits the type, or starts collecting an asset.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A monster, a waystone or a chest on the map.</summary>
public sealed class NewPveMapItemTemp : Component, IVScrollLoopItem, IPointerClick
{
    /// <summary>Of what has come back.</summary>
    const float ReturnedAlpha = .7f;

    /// <summary>Where the level stands beside a seal. Both together lie in the middle then, clear of a hero in the next cell.</summary>
    const float SealedX = -16;

    public VStatusController statusController = null!;
    public NewPveCaiJiZhong caiJiZhongTemplate = null!;

    /// <summary>The picture of an item without an object of its own.</summary>
    public Image image = null!;
    public Image monsterQuality = null!;
    public UiRect level = null!;
    public Label levelText = null!, sealText = null!;

    /// <summary>Says that the monster has seen the hero.</summary>
    public UiRect scareIma = null!;
    public CanvasGroup alphaGroup = null!;

    bool _isScare;
    SceneObject? _template;

    public PveItemBase itemData { get; private set; } = null!;

    public void ItemShow(LoopData entry)
    {
        itemData = (PveItemBase)entry.Data!;
        // SetScareAni returns early when nothing changes. Starting from true makes the next call
        // go through and clear a mark left by the item shown before.
        _isScare = true;
        SetScareAni(false, default);
        ShowModel(itemData.GetModel());
        switch (itemData)
        {
            case PveMonster monster: ShowMonster(monster); break;
            case PveGod god: ShowGod(god); break;
            default: ShowAsset(); break;
        }
    }

    public void ItemHidden(LoopData entry)
    {
        // Null means that the item was drawn as a plain sprite, so there is nothing to give back.
        if (_template is null) return;
        if (NewPveTemplatePool.instance is { } parking) _template.SetParent(parking.Object);
        // Goes back to the model that lent it, so itemData must still be the same item here.
        itemData.GetModel().SetTemplate(_template);
        _template = null;
    }

    /// <param name="showScale">The size of the mark.</param>
    public void SetScareAni(bool isScare, Vector3 showScale)
    {
        if (isScare == _isScare) return;
        _isScare = isScare;
        scareIma.StopTweens();
        scareIma.Object.Active = isScare;
        if (!isScare) return;
        // Starts at zero, so that the mark pops up from nothing to showScale.
        scareIma.LocalScale = default;
        scareIma.Tween(Prop.Scale, showScale, .3f).With(Ease.BackOut);
    }

    /// <summary>Says for a second what happens here.</summary>
    public void ShowCaiJiZhong(string showStr)
    {
        // Each call makes its own copy, so two messages in quick succession don't share a label.
        var label = caiJiZhongTemplate.Copy(Object);
        label.Object.Active = true;
        label.currentText.Text = showStr;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // Waystones tower above the mist.
        if (itemData is not (null or PveGod) && NewPveMapData.IsHidden(itemData)) return;
        switch (itemData)
        {
            case PveGod god:
                ZSoundTool.PlayUISound(UISoundType.打开面板);
                Ui.Open<NewPveDialogGod>()?.Load(god);
                break;
            case PveMonster monster:
                ZSoundTool.PlayUISound(UISoundType.打开面板);
                Ui.Open<NewPveDialogMonster>()?.Load(monster);
                break;
            case PveBaoZang { data: { } record }:
                Ui.Open<NewPveBaoZang>()?.Load(record);
                break;
            case PveAsset asset:
                NewPveWidget.instance?.Collect(asset);
                break;
            // Null and the treasure are left out, so that neither is logged as an unknown type.
            case not (null or PveBaoZang):
                Log.Error($"未实现的类型:{itemData}");
                break;
        }
    }

    void ShowModel(PveModel model)
    {
        _template = model.GetTemplate();
        // Sprite and template exclude each other: the image is switched off while a template hangs
        // under it. Its transform still carries the model's rotation and offset in both cases.
        image.Enabled = _template is null;
        var place = image.Transform;
        if (_template is null)
        {
            image.Sprite = model.GetSprite();
            image.TakeSpriteSize();
        }
        else
        {
            // Position and scale are reset after the change of parent, so that only the image's
            // transform places the object.
            _template.SetParent(image.Object);
            (_template.Transform.LocalPosition, _template.Transform.LocalScale) = (default, Vector3.One);
            _template.Active = true;
        }
        place.LocalAngles = model.rotate;
        image.Rect.AnchoredPosition = model.offset;
    }

    void ShowMonster(PveMonster monster)
    {
        // An equal grade counts as not exceeded: for a hero of grade 10, a monster of level 11
        // gets the first status and one of level 10 the second.
        Apply("IsMonster", "CantActive", Player.GetHeroGrade() < monster.level ? "等级超过玩家" : "等级未超过玩家");
        levelText.Text = $"Lv.{monster.level}";
        // Without data for the monster the quality is 0. The same value drives the template, the
        // seal and its text.
        var quality = NewPveManager.GetPveData(monster.pveId)?.monsterQuality ?? 0;
        _template?.Get<NewPveItemTemplate>()?.SetQuality(quality);
        var seal = ZResTool.GetMonsterQualitySprite(quality);
        monsterQuality.Object.Active = seal is not null;
        monsterQuality.Sprite = seal;
        level.SetAnchoredPosX(seal is null ? 0 : SealedX);
        sealText.Text = quality == NewPveItemTemplate.King ? "王" : "精";
        SetAlpha(NewPveMapData.UNLOCK_MONSTERS);
        // The model's width in cells picks the status; anything but 1 or 2, so also 4, gets Grid3.
        statusController.Apply(monster.GetModel().gridCount.X switch { 1 => "Grid1", 2 => "Grid2", _ => "Grid3" });
    }

    void ShowAsset()
    {
        Apply("IsAsset", "CantActive");
        if (itemData.GetModel().spName.StartsWith("box", StringComparison.Ordinal)) Apply("IsBox");
        // Only a PveAsset is looked up among the unlocked boxes. The rest get an empty list, so no
        // record is found and they stay opaque.
        SetAlpha(itemData is PveAsset ? NewPveMapData.UNLOCK_BOXES : []);
        if (itemData is PveBaoZang { data: { } record }) _template?.Get<NewPveBaoZangMapItem>()?.Load(record);
    }

    void ShowGod(PveGod god)
    {
        var (now, max) = NewPveMapData.GOD_RATE.GetValueOrDefault(god.id);
        // Being unlocked goes before the counts. Otherwise 2 of 3 gives CantActive and 3 of 3
        // gives CanActive.
        Apply("IsGod", NewPveMapData.GodUnlock(god.id) ? "Actived" : now < max ? "CantActive" : "CanActive");
        // Waystones don't pass through SetAlpha, so this undoes the fading of an item that the
        // view showed before.
        alphaGroup.Alpha = 1;
    }

    /// <summary>Shows whether it was found before, and lets it flash if it has just come back.</summary>
    void SetAlpha(List<Hashtable> found)
    {
        var record = found.Find(record => record.GetVal("id", "") == itemData.id);
        alphaGroup.Alpha = record is null ? 1 : ReturnedAlpha;
        if (record.GetVal("isPlayFlushAnima", false)) ZResTool.ShowEffect("UI_MapJitan_Glow", Object)?.Object.Destroy(.5f);
    }

    void Apply(params ReadOnlySpan<string> states)
    {
        foreach (var state in states) statusController.Apply(state);
    }
}
