namespace Keepfall.Game;

/// <summary>
/// Hides and shows parts of a rig around the role's injured animation: broken armour vanishes, damaged parts appear.
/// A slot key is a slot's name, optionally followed by "^^" and the name of one skeleton's object.
/// </summary>
public sealed class HiddenBone : Component
{
    const string Separator = "^^";

    /// <summary>The slots by key, each with the attachment it had when first seen with one.</summary>
    readonly Dictionary<string, (SkeletonSlot Slot, string Attachment)> catchSlotDic = [];

    /// <summary>Slots that have shown no attachment yet.</summary>
    readonly List<(string Key, SkeletonSlot Slot)> waitCheckKeyList = [];

    /// <summary>Shown, and hidden, when the injured animation ends.</summary>
    public BoneFollower[] showBones = [], hiddenBones = [];

    /// <summary>Slots switched off when the injured animation ends.</summary>
    public string[] hiddenBoneNames = [];

    /// <summary>Slots that are empty at first and forced on when the injured animation ends.</summary>
    public string[] showBoneName = [];

    /// <summary>Slots forced on, and slots switched off, while the injured animation plays.</summary>
    public string[] hiddenStartShowBoneNames = [], startHiddenBoneNames = [];

    /// <summary>Leaves the <see cref="showBoneName"/> slots to the animations after the injury.</summary>
    public bool useSpecialType;

    /// <summary>Switches the <see cref="showBoneName"/> slots off at the start.</summary>
    public bool stateCheckShowBoneName_hide;

    /// <summary>Starts with the slots shown and hidden as during the injured animation.</summary>
    public bool startHiddenShow;

    public void SetHiddenShow(bool isSet)
    {
        SetSlots(hiddenStartShowBoneNames, on: true, forced: isSet);
        SetSlots(startHiddenBoneNames, on: !isSet);
    }

    public void SetCheckShowBoneName(bool isSet) => SetSlots(showBoneName, on: !isSet);

    protected override void OnWake()
    {
        var roleBase = Get<RoleBase>()!;
        roleBase.OnInjuredEnd += OnInjuredEnd;
        if (hiddenStartShowBoneNames.Length > 0) roleBase.OnInjuredStart += OnInjuredStart;
    }

    protected override void OnStart()
    {
        ScaleBones(showBones, 0);
        var skeletons = Object.FindAllBelow<Skeleton>();
        foreach (var key in (string[])[.. hiddenBoneNames, .. hiddenStartShowBoneNames, .. startHiddenBoneNames, .. showBoneName]) SetSlot(key, skeletons);
        foreach (var key in showBoneName)
            if (catchSlotDic.TryGetValue(key, out var caught)) caught.Slot.Attachment = null;
        if (startHiddenShow) SetHiddenShow(true);
        else if (stateCheckShowBoneName_hide) SetCheckShowBoneName(true);
    }

    protected override void OnLateFrame()
    {
        for (var i = waitCheckKeyList.Count - 1; i >= 0; i--)
            if (Capture(waitCheckKeyList[i].Key, waitCheckKeyList[i].Slot)) waitCheckKeyList.RemoveAt(i);
    }

    static void ScaleBones(BoneFollower[] bones, float scale)
    {
        foreach (var bone in bones)
        {
            bone.Transform.LocalScale = new(scale);
            bone.Leading = true;
        }
    }

    void OnInjuredStart()
    {
        SetCheckShowBoneName(false);
        SetHiddenShow(true);
    }

    void OnInjuredEnd()
    {
        ScaleBones(hiddenBones, 0);
        ScaleBones(showBones, 1);
        SetHiddenShow(false);
        SetSlots(showBoneName, on: true, forced: !useSpecialType);
        SetSlots(hiddenBoneNames, on: false);
    }

    void SetSlot(string key, List<Skeleton> skeletons)
    {
        if (key.Split(Separator, StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var owner]) return;
        var slot = skeletons.Where(skeleton => owner is [] || skeleton.Name == owner[0])
            .Select(skeleton => skeleton.Slot(name)).FirstOrDefault(static found => found is not null);
        if (slot is not null && !Capture(key, slot)) waitCheckKeyList.Add((key, slot));
    }

    bool Capture(string key, SkeletonSlot slot)
    {
        if (slot.Attachment is not { } attachment) return false;
        catchSlotDic.TryAdd(key, (slot, attachment));
        return true;
    }

    void SetSlots(string[] keys, bool on, bool forced = false)
    {
        foreach (var key in keys)
        {
            if (!catchSlotDic.TryGetValue(key, out var caught)) continue;
            caught.Slot.Visible = on;
            caught.Slot.Forced = forced ? caught.Attachment : null;
        }
    }
}
