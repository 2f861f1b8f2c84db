using System.Collections;

namespace Keepfall.Game;

/// <summary>Loads the templates of a fight's heroes for the skins they wear, and creates heroes from them.</summary>
public sealed class NFRoleManager : QelSingleton<NFRoleManager>
{
    /// <summary>The skin id of a hero's own template.</summary>
    public const int NoSkin = -1;

    /// <summary>By role id and skin id.</summary>
    readonly Dictionary<string, Dictionary<int, Template>> roles = [];

    /// <param name="roleSkins">By role id, the skins that the fight needs.</param>
    public MyLoadAsync Load(NFAssetInfoGroup group, Dictionary<string, HashSet<int>> roleSkins)
    {
        var request = new MyLoadAsync();
        StartRoutine(LoadTask(request, group.all[NFAssetType.Roles].Keys, roleSkins));
        return request;
    }

    public NFRole? GetRole(int roleId, int skinId) => GetRole($"{roleId}", skinId);

    /// <summary>A new hero, initialised but not started; null when its template wasn't loaded.</summary>
    public NFRole? GetRole(string roleId, int skinId)
    {
        if (!roles.TryGetValue(roleId, out var skins)) Log.Error("不存在的roleid:" + roleId);
        else if (!skins.TryGetValue(skinId, out var template)) Log.Info($"roleid:{roleId}不存在指定的皮肤,skin ID:{skinId}");
        else
        {
            var role = template.Create().Get<NFRole>()!;
            role.Init(GamePara.GetNFConfig(NFAssetType.Roles, roleId)!);
            return role;
        }
        return null;
    }

    IEnumerator LoadTask(MyLoadAsync request, ICollection<string> roleIds, Dictionary<string, HashSet<int>> roleSkins)
    {
        request.msg = $"正在准备技能(0/{roleIds.Count})";
        foreach (var roleId in roleIds)
        {
            var loaded = roles.Slot(roleId);
            foreach (var skinId in roleSkins.GetValueOrDefault(roleId) ?? [])
                if (!loaded.ContainsKey(skinId) && FindTemplate(roleId, skinId) is { } template) loaded[skinId] = template;
        }
        yield return null;
        request.progress = 1;
        request.isDone = true;
    }

    /// <summary>A skin whose template is missing falls back to the hero's own, so that the load always ends.</summary>
    static Template? FindTemplate(string roleId, int skinId)
    {
        if ((skinId == NoSkin ? roleId : GamePara.GetSkinTemplate(skinId).GetVal<string>("prefabid")) is not { } name)
        {
            Log.Error("无法找到皮肤,Skin ID:" + skinId);
            return null;
        }
        if (Assets.Load<Template>("fightroles", "fightroles", name, canNull: true) is { } template)
        {
            template.Preload();
            return template;
        }
        Log.Error($"fightroles/fightroles/{name} 加载不到");
        return name == roleId ? null : FindTemplate(roleId, NoSkin);
    }
}
