namespace Keepfall.Game;

/// <summary>The pages of the privacy dialog. Those before 主界面 have an entry on it.</summary>
public enum PrivacyDisplayType
{
    隐私条款_全,
    广告反馈与设置,
    隐私条款_简,
    个人信息收集清单,
    个人信息收集设置,
    第三方及关联SDK目录,
    个人信息查询与管理,
    注销账户,
    主界面,
    身份验证,
    确认注销,
    游戏账号注销协议,
}
