namespace Keepfall.Game;

/// <summary>Presets for connecting to the database of the configuration.</summary>
public sealed class TestScriptableObject : Component
{
    public SqlConnData[] DatabaseList = [];
    public SqlDataBaseType SelectType;

    public SqlConnData? GetTargetTypeConnectionData(SqlDataBaseType type) => Array.Find(DatabaseList, preset => preset.Type == type);

    public void SqlConn() => OVD_DateBase.SQLCONN = GetTargetTypeConnectionData(SelectType)?.ToString() ?? "";

    [Authored]
    public sealed class SqlConnData
    {
        public string Server = "", Database = "", User = "";
        public bool UseProcedureBodies;
        public string Charset = "";
        public bool AllowZeroDatetime, Pooling;
        public int MaxPoolSize;
        public SqlDataBaseType Type;

        /// <summary>From the environment, such as KEEPFALL_DB_PASSWORD_DEV: content is shipped to players, so a template can't set it.</summary>
        public string Password => Environment.GetEnvironmentVariable($"KEEPFALL_DB_PASSWORD_{Type}".ToUpperInvariant()) ?? "";

        /// <summary>The connection text. It holds the password: don't log it.</summary>
        public override string ToString() =>
            $"Server={Server};Database={Database}; User={User};Password={Password};Use Procedure Bodies={UseProcedureBodies};"
            + $"Charset={Charset};Allow Zero Datetime={AllowZeroDatetime}; Pooling={Pooling}; Max Pool Size={MaxPoolSize};";
    }
}
